using match3.rules.destroyers;
using match3.rules.states;
using static match3.model.GameFieldChipData;

namespace match3.rules;

/// <summary>The player's actions. Called from the main thread while the board may be running on its own thread.</summary>
public static class PlayerInput
{
    /// <summary>Whether a drag or tap may begin at the cell.</summary>
    public static bool TryStartTapOrSwap(this GameFieldLogicCore core, int index)
    {
        lock (core.Worker.FieldLock) return core.CanMoveChip(index);
    }

    /// <summary>The two cells must be neighbours.</summary>
    public static bool TrySwap(this GameFieldLogicCore core, int from, int to)
    {
        lock (core.Worker.FieldLock)
            if (!core.CanSwap(from, to) || !MultiDestroyer.CanMerge(core, from, to))
                return false;
        Touch(core, from, to, BoosterType.NONE);
        return true;
    }

    public static bool TryActivateByTap(this GameFieldLogicCore core, int index)
    {
        lock (core.Worker.FieldLock)
            if (!core.CanActivateOnTap(index))
                return false;
        Touch(core, index, index, BoosterType.NONE);
        return true;
    }

    public static bool TryUseBooster(this GameFieldLogicCore core, int index, BoosterType booster)
    {
        lock (core.Worker.FieldLock)
            if (!core.CanUseBoosterAt(index, booster))
                return false;
        Touch(core, index, index, booster);
        return true;
    }

    /// <summary>Makes a move for a bot, without checking whether it is allowed.</summary>
    public static void MakeAutoplayMove(this GameFieldLogicCore core, int from, int to) => Touch(core, from, to, BoosterType.NONE);

    /// <summary>Reshuffles the board for the shaker booster.</summary>
    public static void UseShaker(this GameFieldLogicCore core)
    {
        var fork = core.Forks.Create(core.States.Reshuffle);
        fork.activatedBooster = BoosterType.BOOSTER_3;
        core.Worker.MakeInput(fork);
    }

    /// <summary>Reshuffles a resting board without possible moves, at the start or after bought moves.</summary>
    public static void ReshuffleIfStuck(this GameFieldLogicCore core)
    {
        lock (core.Worker.FieldLock)
            if (!core.FieldIsStatic() || !core.Loop.IsStuck())
                return;
        Begin(core, core.States.Reshuffle);
    }

    /// <summary>Activates the remaining specials after a win.</summary>
    public static void ContinueFromMagicTimeState(this GameFieldLogicCore core) => Begin(core, core.States.MagicTime);

    /// <summary>For testers: activates the special at the cell, or hits whatever else is there.</summary>
    public static void AttackOnTap(this GameFieldLogicCore core, int index)
    {
        var fork = core.Forks.Create(core.States.Destroy);
        lock (core.Worker.FieldLock)
        {
            if (core.Chips[index] is { CanActivate: true } chip)
            {
                chip.activableStatus = ACTIVABLE_STATUS.TRIGGERED_MANUALLY;
                fork.triggeredSpecChips.Add((index, 0));
            }
            else fork.delayedAttacks.Add((index, 0));
        }
        core.Worker.MakeInput(fork);
    }

    /// <summary>Sets the number of remaining moves, for testers. Removed moves count as spent.</summary>
    public static void CheatMovesCount(this GameFieldLogicCore core, int count)
    {
        lock (core.Worker.FieldLock) core.Attempt.SetMoves(count);
    }

    static void Touch(GameFieldLogicCore core, int startIndex, int endIndex, BoosterType booster)
    {
        var fork = core.Forks.Create(core.States.Input);
        fork.startIndex = startIndex;
        fork.endIndex = endIndex;
        fork.activatedBooster = booster;
        core.Worker.MakeInput(fork);
    }

    static void Begin(GameFieldLogicCore core, BaseState state) => core.Worker.MakeInput(core.Forks.Create(state));
}
