using match3.model;
using match3.rules.search;
using static match3.model.GameFieldChipData;

namespace match3.rules;

/// <summary>What the player does, called from the main thread while the board may be running on its own.</summary>
partial class GameFieldLogicCore
{
    /// <summary>A touch that comes while the hints are being looked for waits so long.</summary>
    const float HintSearchPause = 0.02f;

    /// <summary>The player's input is refused before this time.</summary>
    public double IgnoreInputUntil { get; private set; }

    public bool IsInputIgnored()
    {
        // After a move the player waits for the oysters to flip.
        var ignored = !HasMoveLeft || GameEndResult != LevelData.END_RESON.NONE || _stateMachineStatus == StateMachineStatus.Passive
            || (HasOysterMechanic && _hadUserMove) || ActualTime < IgnoreInputUntil;
        Log(1, $"IsInputIgnored: {ignored}, Moves {MovesCount}, Game status {GameEndResult}, State machine {_stateMachineStatus}, HasOysterMechanic {HasOysterMechanic}, IgnoreInputUntil {IgnoreInputUntil:F2}s");
        return ignored;
    }

    /// <summary>Refuses the player's input for a while, counted from now or from the current step; never shortens an earlier pause.</summary>
    public void IgnoreInputFor(float delay, bool useActualTime)
    {
        IgnoreInputUntil = Math.Max(IgnoreInputUntil, (useActualTime ? ActualTime : Time) + delay);
        Log(1, $"IgnoreInputFor {delay:F2}s, use actual time? {useActualTime}, ignored until {IgnoreInputUntil:F2}s");
    }

    /// <summary>Whether a drag or tap may begin at the cell.</summary>
    public bool TryStartTapOrSwap(int index)
    {
        lock (_fieldLock) return CanMoveChip(index);
    }

    /// <summary>The two cells are taken to be neighbours.</summary>
    public bool TrySwap(int from, int to)
    {
        lock (_fieldLock)
            if (!CanSwap(from, to))
                return false;
        CompleteInput(from, to, BoosterType.NONE);
        return true;
    }

    public bool TryActivateByTap(int index)
    {
        lock (_fieldLock)
            if (!CanActivateOnTap(index))
                return false;
        CompleteInput(index, index, BoosterType.NONE);
        return true;
    }

    public bool TryUseBooster(int index, BoosterType booster)
    {
        lock (_fieldLock)
            if (!CanUseBoosterAt(index, booster))
                return false;
        CompleteInput(index, index, booster);
        return true;
    }

    void CompleteInput(int startIndex, int endIndex, BoosterType activatedBooster)
    {
        var fork = GetResultFromPool(_inputState);
        fork.startIndex = startIndex;
        fork.endIndex = endIndex;
        fork.activatedBooster = activatedBooster;
        MakeInput(fork);
    }

    /// <summary>Reshuffles the board on the player's wish.</summary>
    public void UseShaker()
    {
        var fork = GetResultFromPool(_reshuffleState);
        fork.activatedBooster = BoosterType.BOOSTER_3;
        MakeInput(fork);
    }

    /// <summary>Turns the piece at the cell into a special that the player brought along; it counts as collected. False where no piece is.</summary>
    public bool PlaceBooster(int index, uint data)
    {
        lock (_fieldLock)
        {
            if (Chips[index] is not { } chip) return false;
            GoalsController.CollectChip(this, chip, index, 0, -1);
            chip.SetData(data);
            return true;
        }
    }

    /// <summary>Test builds: sets off the special at the cell, or hits whatever else is there.</summary>
    public void AttackOnTap(int index)
    {
        var fork = GetResultFromPool(_destroyState);
        lock (_fieldLock)
        {
            if (Chips[index] is { CanActivate: true } chip)
            {
                chip.activableStatus = ACTIVABLE_STATUS.TRIGGERED_MANUALLY;
                fork.triggeredSpecChips.Add((index, 0));
            }
            else fork.delayedAttacks.Add((index, 0));
        }
        MakeInput(fork);
    }

    /// <summary>Sets off the specials that are left after a win.</summary>
    public void ContinueFromMagicTimeState() => MakeInput(GetResultFromPool(_magicTimeState));

    /// <summary>Test builds: taking moves away counts as having spent them.</summary>
    public void CheatMovesCount(int count)
    {
        lock (_fieldLock)
        {
            MovesSpent += Math.Max(0, MovesCount - count);
            MovesCount = count;
        }
    }

    /// <summary>Looks for moves on the resting board and shows them to the player.</summary>
    public void ShowHints()
    {
        if (!FieldIsStatic()) return;

        IgnoreInputFor(HintSearchPause, true);
        var attempt = _attempt;
        _ = FrameClock!.Run(() =>
        {
            try
            {
                RunHints(attempt);
            }
            catch (Exception failure)
            {
                LogException(failure);
            }
            return Task.CompletedTask;
        });
    }

    void RunHints(int attempt)
    {
        List<PossibleMoveResult> moves;
        lock (_fieldLock)
        {
            if (attempt != _attempt) return;
            Chests.HintNextChestTarget(0);
            if (LogicController == null || Settings.DebugMode || Settings.DisableHints) return;
            moves = PossibleMovesSearcher.Search(this, activateByTapOnly: true);
        }
        Log(1, $"RunContinue: Moves {moves.Count}, NextChestTarget {Chests.NextChestTarget}");
        if (moves.Count == 0) return;
        IgnoreInputFor(HintSearchPause, true);
        LogicController.ShowHints(moves);
    }

    /// <summary>The collectible piece has come to rest: from now on it can be hit.</summary>
    public void UnlockMkChip()
    {
        lock (_fieldLock)
            if (Array.Find(Chips, chip => chip is { type: TYPE.MK }) is { } chip)
                chip.additionalData = 0;
    }
}
