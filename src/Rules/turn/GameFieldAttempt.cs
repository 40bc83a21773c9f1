using match3.model;

namespace match3.rules.turn;

/// <summary>The progress of an attempt: its moves, its result, and the state of the board after each move.</summary>
sealed class GameFieldAttempt(GameFieldLogicCore core)
{
    bool _isBonus;

    /// <summary>Value of the board at the start.</summary>
    float _initialFieldValue;

    /// <summary>Swaps in progress. Only a match decides whether they cost a move.</summary>
    int _movesReserved;

    public int OriginMovesCount { get; private set; }
    public int MovesCount { get; set; }
    public int MovesSpent { get; private set; }

    /// <summary>Reshuffles that the player did not ask for.</summary>
    public int Reshuffles { get; private set; }

    public LevelData.END_RESON Result { get; set; }
    public GameFieldStatistics Statistics { get; private set; } = new();

    /// <summary>Whether the player has made a move since the board last rested.</summary>
    public bool HadMove { get; private set; }

    /// <summary>Whether the player can make another move while earlier ones are still in progress.</summary>
    public bool HasMoveLeft => MovesCount > _movesReserved;

    /// <summary>Remaining value of the board, in percent of its value at the start.</summary>
    public float FieldValuePercentLeft =>
        Statistics.FieldValues.TryGetValue(MovesSpent, out var value) || Statistics.FieldValues.TryGetValue(MovesSpent - 1, out value) ? value : 100;

    public void Init(LevelData level)
    {
        OriginMovesCount = MovesCount = level.MovesCount;
        _isBonus = level.isBonus;
    }

    public void Reset()
    {
        EndTurn();
        Statistics = new GameFieldStatistics();
        MovesSpent = 0;
        Reshuffles = 0;
        Result = LevelData.END_RESON.NONE;
    }

    /// <summary>Called when the board has come to rest, which ends the turn.</summary>
    public void EndTurn()
    {
        HadMove = false;
        _movesReserved = 0;
    }

    /// <summary>A tap or a merge costs a move immediately, a swap only when it matches.</summary>
    public void CountInput(GameFieldStatesResultData fork)
    {
        if (fork.startIndex < 0 || fork.activatedBooster != BoosterType.NONE) return;
        if (fork.startIndex == fork.endIndex || fork.specMerge) CountMove(fork);
        else _movesReserved++;
    }

    public void CountMatch(GameFieldStatesResultData fork)
    {
        _movesReserved--;
        if (fork.HasMatched) CountMove(fork);
    }

    public void CountReshuffle()
    {
        Reshuffles++;
        if (core.Recorder != null) core.Recorder.Reshuffles = Reshuffles;
    }

    /// <summary>Sets the number of remaining moves, for testers. Removed moves count as spent.</summary>
    public void SetMoves(int count)
    {
        MovesSpent += Math.Max(0, MovesCount - count);
        MovesCount = count;
    }

    /// <summary>Called when the board has changed. It is evaluated again when it rests.</summary>
    public void ForgetFieldValue() => Statistics.FieldValues.Remove(MovesSpent);

    /// <summary>Records the state of the board once for every number of spent moves.</summary>
    public void UpdateStatistics(bool isStart)
    {
        if (_isBonus || Statistics.FieldValues.ContainsKey(MovesSpent)) return;

        var value = core.DamageSearcher.FieldTotalValue();
        if (isStart) _initialFieldValue = value == 0 ? 1 : value;
        Statistics.FieldValues[MovesSpent] = value / _initialFieldValue * 100;
        core.DifficultyHelp.Update();
        Statistics.GoalsLeft[MovesSpent] = core.GoalsController.GoalsLeftStatistics();
        Statistics.SpecChips[MovesSpent] = core.Chips.Count(chip => chip is { Activable: true, Idle: true });
    }

    public void CheckWin()
    {
        if (Result == LevelData.END_RESON.WIN) return;
        if (!(_isBonus && MovesCount <= 0) && !core.GoalsController.CheckAllGoalsCompleted()) return;
        End(LevelData.END_RESON.WIN);
        core.GeneratorsController.ActivateMT(_isBonus, core.HasFlowerPotMechanic);
        core.TellWin();
    }

    public void CheckLoss()
    {
        if (Result == LevelData.END_RESON.NONE && MovesCount <= 0) End(LevelData.END_RESON.LOSE);
    }

    void End(LevelData.END_RESON result)
    {
        Result = result;
        if (core.Recorder != null) core.Recorder.Status = result;
    }

    void CountMove(GameFieldStatesResultData fork)
    {
        HadMove = true;
        if (core.LogicController is { MultiPreLoseActive: true }) LastMoveGift.Give(core, fork);
        UpdateStatistics(false);
        MovesCount--;
        MovesSpent++;
        Statistics.MoveTypes[MovesSpent] = fork.specMerge ? GameFieldStatistics.MoveType.MergeSpec
            : fork.triggeredSpecChips.Count > 0 ? GameFieldStatistics.MoveType.ActivateSpec
            : fork.shapeResult.Count > 0 ? GameFieldStatistics.MoveType.CreateSpec
            : GameFieldStatistics.MoveType.Match;
        core.Log(0, $"UserMove succeed {fork.startIndex}=>{fork.endIndex}, spent {MovesSpent}, left {MovesCount}");
        core.Effects?.Turns.UserMove(fork.endIndex != fork.startIndex);
        foreach (var shape in fork.shapeResult)
            if (shape.createIndex >= 0)
                core.ReportMadeSpecial(shape.GetChipType());
        if (core.Recorder != null) core.Recorder.MovesSpent = MovesSpent;
    }
}
