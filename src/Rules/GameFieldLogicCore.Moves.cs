using match3.model;

namespace match3.rules;

/// <summary>What counts as a move, and how the attempt went move by move.</summary>
partial class GameFieldLogicCore
{
    /// <summary>Value of the board at the start of the attempt.</summary>
    float _initialFieldValue;

    // Swaps under way; whether they cost a move shows only when they have matched.
    int _movesReserved;

    /// <summary>Whether the player can make another move while earlier ones are still under way.</summary>
    public bool HasMoveLeft => MovesCount > _movesReserved;

    void CheckUserMove()
    {
        var fork = Results!;
        if (fork.state == _inputState)
        {
            if (fork.startIndex < 0 || fork.activatedBooster != BoosterType.NONE) return;
            if (fork.startIndex == fork.endIndex || fork.specMerge) UserMove(fork);
            else _movesReserved++;
        }
        else if (fork.state == _matcherState)
        {
            _movesReserved--;
            if (HasMatched(fork)) UserMove(fork);
        }
    }

    void UserMove(GameFieldStatesResultData fork)
    {
        _hadUserMove = true;
        CheckMultiPreLose(fork);
        UpdateMoveStatistics(false);
        MovesCount--;
        MovesSpent++;
        _stata.MoveTypes[MovesSpent] = fork.specMerge ? GameFieldStatistics.MoveType.MergeSpec
            : fork.triggeredSpecChips.Count > 0 ? GameFieldStatistics.MoveType.ActivateSpec
            : fork.shapeResult.Count > 0 ? GameFieldStatistics.MoveType.CreateSpec
            : GameFieldStatistics.MoveType.Match;
        Log(0, $"UserMove succeed {fork.startIndex}=>{fork.endIndex}, spent {MovesSpent}, left {MovesCount}");
        Effects?.UserMove(fork.endIndex != fork.startIndex);
        if (Recorder != null) Recorder.MovesSpent = MovesSpent;
    }

    /// <summary>Notes the state of the board, once for every number of moves spent.</summary>
    void UpdateMoveStatistics(bool init)
    {
        if (_isBonus || _stata.FieldValues.ContainsKey(MovesSpent)) return;

        var value = DamageSearcher.FieldTotalValue();
        if (init) _initialFieldValue = value == 0 ? 1 : value;
        _stata.FieldValues[MovesSpent] = value / _initialFieldValue * 100;
        CheckRuntimeAdjustment();
        UpdateRuntimeDisplay();
        _stata.GoalsLeft[MovesSpent] = GoalsController.GoalsLeftStatistics();
        _stata.SpecChips[MovesSpent] = Chips.Count(chip => chip is { Activable: true, Idle: true });
    }

    /// <summary>On request of the screen the last move brings more pieces of the colour that waits in its column.</summary>
    void CheckMultiPreLose(GameFieldStatesResultData fork)
    {
        const int pieces = 5;
        if (LogicController is not { MultiPreLoseActive: true }) return;

        var moved = fork.triggeredSpecChips.Count > 0 ? fork.triggeredSpecChips[0].index
            : fork.matchResult.Contains(fork.startIndex) || fork.endIndex < 0 ? fork.startIndex
            : fork.endIndex;
        var generator = moved;
        while (generator >= 0 && Cells[generator] is not { is_generator: true }) generator -= FieldWidth;
        if (generator < 0) return;

        var color = FindColorBelow(generator, moved, fork.matchResult);
        if (color == 0) color = GeneratorsController.GetGeneratorPrevailingColor(generator, Reshuffler);
        if (color == 0) return;
        for (int i = 0; i < pieces; i++) GeneratorsController.PushChip(generator, color);
    }

    /// <summary>The colour of the first piece in the column that stays after the move, 0 when it has none.</summary>
    uint FindColorBelow(int generator, int moved, CellSet matches)
    {
        for (var i = generator; i < FieldArea; i += FieldWidth)
        {
            if (Cells[i] is not { type: GameFieldCellData.TYPE.REGULAR }) return 0;
            if (Chips[i] == null || i == moved || matches.Contains(i)) continue;
            return Chips[i]!.CanMatch ? Chips[i]!.color : 0;
        }
        return 0;
    }
}
