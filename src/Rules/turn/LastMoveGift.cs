using match3.model;

namespace match3.rules.turn;

/// <summary>Makes the last move bring more pieces of a colour that can match in their column.</summary>
static class LastMoveGift
{
    const int Pieces = 5;

    public static void Give(GameFieldLogicCore core, GameFieldStatesResultData move)
    {
        var moved = move.triggeredSpecChips.Count > 0 ? move.triggeredSpecChips[0].index
            : move.matchResult.Contains(move.startIndex) || move.endIndex < 0 ? move.startIndex
            : move.endIndex;
        var generator = moved;
        while (generator >= 0 && core.Cells[generator] is not { is_generator: true }) generator -= core.FieldWidth;
        if (generator < 0) return;

        var color = FindColorBelow(core, generator, moved, move.matchResult);
        if (color == 0) color = core.GeneratorsController.GetGeneratorPrevailingColor(generator, core.Reshuffler);
        if (color == 0) return;
        for (int i = 0; i < Pieces; i++) core.GeneratorsController.PushChip(generator, color);
    }

    /// <summary>Returns the colour of the first piece in the column that remains after the move; 0 if there is none.</summary>
    static uint FindColorBelow(GameFieldBoard board, int generator, int moved, CellSet matches)
    {
        for (int i = generator; i < board.FieldArea; i += board.FieldWidth)
        {
            if (board.Cells[i] is not { type: GameFieldCellData.TYPE.REGULAR }) return 0;
            if (board.Chips[i] == null || i == moved || matches.Contains(i)) continue;
            return board.Chips[i]!.CanMatch ? board.Chips[i]!.color : 0;
        }
        return 0;
    }
}
