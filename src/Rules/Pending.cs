// Stand-ins for types that are being written. Whoever brings the real one removes it here.
using match3.model;

namespace match3.rules
{
    public sealed class Reshuffler(GameFieldLogicCore controller)
    {
        public bool succeed => throw new NotImplementedException(controller.ToString());
        public List<(int from, int to, uint color)> transformation => throw new NotImplementedException();
        public void Run() => throw new NotImplementedException();
        public void LogicShuffle<T>(IList<T> list) => throw new NotImplementedException();
        public void OtherShuffle<T>(IList<T> list) => throw new NotImplementedException();
    }

    public sealed class GeneratorsController(LevelData levelData, RuntimeModel? runtime)
    {
        public List<uint> GetColorBasket() => throw new NotImplementedException($"{levelData} {runtime}");
        public GameFieldChipData GenerateChip(int index, GameFieldLogicCore core) => throw new NotImplementedException();
        public void GenerateStartTags(GameFieldLogicCore core) => throw new NotImplementedException();
        public void PushChip(int index, uint chip) => throw new NotImplementedException();
        public uint GetGeneratorPrevailingColor(int index, Reshuffler reshuffler) => throw new NotImplementedException();
        public void ActivateMT(bool isBonus, bool hasFlowerPotMechanic) => throw new NotImplementedException();
    }

    public sealed class GameFieldMkController
    {
        public GameFieldChipData? GenerateChip(GameFieldLogicCore core, int index) => throw new NotImplementedException();
    }

    partial class GameFieldLogicCore
    {
        void DestroyPinata(int index, GameFieldChipData chip, float delay) => throw new NotImplementedException();
        void AttackChest(int index, float delay) => throw new NotImplementedException();
        bool PopcornBagCollect(int index, float delay) => throw new NotImplementedException();
        bool MatChipCollect(int index, float delay) => throw new NotImplementedException();
        void FlipOysters() => throw new NotImplementedException();
        void InitRuntime(LevelData levelData) => throw new NotImplementedException();
        void CheckRuntimeAdjustment() => throw new NotImplementedException();
        void UpdateRuntimeDisplay() => throw new NotImplementedException();
        public void IgnoreInputFor(float delay, bool useActualTime) => throw new NotImplementedException();
        public ATTACK_RESULT Attack(int index, float delay, uint matchColor, bool disableColorVfx) => throw new NotImplementedException();
        public ATTACK_RESULT AttackGlass(int index, uint matchColor, float delay) => throw new NotImplementedException();
        public bool PinataDestroyDelayed(int index) => throw new NotImplementedException();
        public void DistributeCarpet(List<(int index, float delay)> info, int start, ATTACK_TYPE type) => throw new NotImplementedException();
        public void CheckAndAttackNeighbourUmbrella(List<int> area) => throw new NotImplementedException();
        public void MoveFloater(int from, int to) => throw new NotImplementedException();
        public void CollectFloater(int index) => throw new NotImplementedException();
    }
}

namespace match3.rules.autoplay
{
    public sealed class AutoplayRecord
    {
        public LevelData.END_RESON Status { get; set; }
        public int MovesSpent { get; set; }
        public void Rec(string name, params object[] args) => throw new NotImplementedException();
        public void RecordStartChips(IReadOnlyList<GameFieldChipData?> chips) => throw new NotImplementedException();
    }
}

namespace match3.rules.search
{
    public static class PossibleMovesSearcher
    {
        public static bool HasMoves(GameFieldLogicCore controller) => throw new NotImplementedException();
    }

    public static class MaximumAreaDamageSearcher
    {
        public static int FieldTotalValue(GameFieldLogicCore controller) => throw new NotImplementedException();
        public static HashSet<int> GetAllValuableIndexes(GameFieldLogicCore controller, bool distributeCarpet) => throw new NotImplementedException();
        public static (int index, bool valuable) SearchRocketTarget(GameFieldLogicCore controller, GameFieldChipData.SPEC_LOGIC specLogic, uint orientation, bool distributeCarpet) => throw new NotImplementedException();
        public static List<int> SearchPopcornSeedTargets(GameFieldLogicCore controller, int count) => throw new NotImplementedException();
    }
}
