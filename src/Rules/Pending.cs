// Stand-ins for types that are being written. Whoever brings the real one removes it here.
using match3.model;

namespace match3.rules
{
    public sealed class Reshuffler(GameFieldLogicCore controller)
    {
        public bool succeed => false;
        public List<(int from, int to, uint color)> transformation => [];
        public void Run() { }
        public void LogicShuffle<T>(IList<T> list) => Shuffle(list, controller.LogicRandom);
        public void OtherShuffle<T>(IList<T> list) => Shuffle(list, controller.OtherRandom);

        static void Shuffle<T>(IList<T> list, GameFieldRandom random)
        {
            for (var i = list.Count - 1; i > 0; i--)
            {
                var other = random.Next(i + 1);
                (list[i], list[other]) = (list[other], list[i]);
            }
        }
    }

    public sealed class GeneratorsController(LevelData levelData, RuntimeModel? runtime)
    {
        readonly Dictionary<int, GameFieldGenerator> _generators = levelData.generatorsData.ToDictionary(data => data.index,
            data => new GameFieldGenerator(data, runtime, levelData.runtimeColors));

        public List<uint> GetColorBasket() =>
            [.. levelData.colorsWeights.SelectMany((weight, position) => Enumerable.Repeat((uint)position + 1, (int)weight))];
        public GameFieldChipData GenerateChip(int index, GameFieldLogicCore core) => _generators[index].GetChip(core);
        public void GenerateStartTags(GameFieldLogicCore core) { }
        public void PushChip(int index, uint chip) => _generators[index].PushChip(chip);
        public uint GetGeneratorPrevailingColor(int index, Reshuffler reshuffler) => 0;
        public void ActivateMT(bool isBonus, bool hasFlowerPotMechanic) { }
    }

    public sealed class GameFieldMkController
    {
        public GameFieldChipData? GenerateChip(GameFieldLogicCore core, int index) => null;
    }

    partial class GameFieldLogicCore
    {
        void DestroyPinata(int index, GameFieldChipData chip, float delay) { }
        void AttackChest(int index, float delay) { }
        bool PopcornBagCollect(int index, float delay) => false;
        bool MatChipCollect(int index, float delay) => false;
        void FlipOysters() { }
        void InitRuntime(LevelData levelData) { }
        void CheckRuntimeAdjustment() { }
        void UpdateRuntimeDisplay() { }
        public void IgnoreInputFor(float delay, bool useActualTime) { }
        public ATTACK_RESULT Attack(int index, float delay, uint matchColor, bool disableColorVfx)
        {
            DestroyChip(index, delay, false, matchColor == 0, disableColorVfx);
            return ATTACK_RESULT.ATTACK_NEIGHBOUR;
        }
        public ATTACK_RESULT AttackGlass(int index, uint matchColor, float delay) => ATTACK_RESULT.NONE;
        public bool PinataDestroyDelayed(int index) => false;
        public void DistributeCarpet(List<(int index, float delay)> info, int start, ATTACK_TYPE type) { }
        public void CheckAndAttackNeighbourUmbrella(List<int> area) { }
        public void MoveFloater(int from, int to) { }
        public void CollectFloater(int index) { }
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
        public static bool HasMoves(GameFieldLogicCore controller) => true;
    }

    public static class MaximumAreaDamageSearcher
    {
        public static int FieldTotalValue(GameFieldLogicCore controller) => 0;
        public static HashSet<int> GetAllValuableIndexes(GameFieldLogicCore controller, bool distributeCarpet) => [];
        public static (int index, bool valuable) SearchRocketTarget(GameFieldLogicCore controller, GameFieldChipData.SPEC_LOGIC specLogic, uint orientation, bool distributeCarpet) => (controller.LogicRandom.Next(controller.FieldArea), false);
        public static List<int> SearchPopcornSeedTargets(GameFieldLogicCore controller, int count) => throw new NotImplementedException();
    }
}
