// Stand-ins for types that are being written. Whoever brings the real one removes it here.
using match3.model;
using match3.rules.states;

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
    }
}

namespace match3.rules.destroyers
{
    public static class MultiDestroyer
    {
        public static bool CanSelectChip(GameFieldLogicCore controller, int index) => throw new NotImplementedException();
    }
}

namespace match3.rules.states
{
    public abstract class PendingState(GameFieldLogicCore controller, string name, bool global) : BaseState(controller, global)
    {
        public override string Name => name;
        protected override void RunState() => throw new NotImplementedException();
    }

    public sealed class InputState(GameFieldLogicCore core) : PendingState(core, "INPUT", false);

    public sealed class MatcherState(GameFieldLogicCore core) : PendingState(core, "MATCH", false);

    public sealed class AutomatchState(GameFieldLogicCore core) : PendingState(core, "AUTOMATCH", true);

    public sealed class DestroyState(GameFieldLogicCore core) : PendingState(core, "DESTROY", false);

    public sealed class ExitState(GameFieldLogicCore core) : PendingState(core, "EXIT", true);

    public sealed class MagicTimeState(GameFieldLogicCore core) : PendingState(core, "MT", false);

    public sealed class ReshuffleState(GameFieldLogicCore core) : PendingState(core, "RESHUFFLE", false)
    {
        /// <summary>Whether the board may reshuffle by itself when it comes to rest.</summary>
        public bool Allowed { get; set; }
    }

    public sealed class FloaterState(GameFieldLogicCore core) : PendingState(core, "FLOATER", true)
    {
        public void AddFloaterAttack(int index, double time) => throw new NotImplementedException();
    }

    public sealed class FallState(GameFieldLogicCore core) : PendingState(core, "FALL", true)
    {
        public bool IsFalling => throw new NotImplementedException();
        public void Init() => throw new NotImplementedException();
        public void BlockFallUntil(int index, double time) => throw new NotImplementedException();
    }

    public sealed class PropellerState(GameFieldLogicCore core) : PendingState(core, "PROPELLER", true)
    {
        public void AddProp(ActivatedRocketData rocket) => throw new NotImplementedException();
        public void CountTargets(Dictionary<int, int> targets) => throw new NotImplementedException();
    }

    public sealed class DelayedActivationState(GameFieldLogicCore core) : PendingState(core, "ACTIVATION", true)
    {
        public void AddDelayed(int index, double time) => throw new NotImplementedException();
        public void MultiColorActivationBegin(int index, uint color, double time) => throw new NotImplementedException();
        public void MultiColorActivationEnd(int index) => throw new NotImplementedException();
        public void SetLastUmbrellaActivationInfo(uint color, double time) => throw new NotImplementedException();
        public (uint color, double time) GetLastUmbrellaActivationInfo() => throw new NotImplementedException();
    }
}
