/*
 * Decides from cells, pieces, covers and delays whether a cell can be moved to, swapped, tapped,
 * hit or highlighted. The answers build on one another: CanSwap needs a movable piece at one end
 * but accepts an empty cell at the other, and CanUseBoosterAt combines CanAttack with
 * CanActivateOnTap. An answer holds only until the board or its delays change.
 */
using match3.rules.destroyers;
using ChipType = match3.model.GameFieldChipData.TYPE;

namespace match3.rules.board;

/// <summary>Questions about the cells of a board in its current state.</summary>
public static class BoardAnswers
{
    /// <summary>Whether the player can move a piece to the cell, which may be empty.</summary>
    public static bool CanMoveChipTo(this GameFieldBoard board, int index) =>
        !board.IsDelayed(index, true) && board.Chips[index] is null or { CanMove: true }
        && board.Cells[index] is { IsBlocker: false } && !board.IsCovered(index);

    public static bool CanMoveChip(this GameFieldBoard board, int index) => board.CanMoveChipTo(index) && board.Chips[index] != null;

    /// <summary>The two cells must be neighbours.</summary>
    public static bool CanSwap(this GameFieldBoard board, int from, int to) =>
        from != to && from >= 0 && to >= 0 && board.CanMoveChip(from) && board.CanMoveChipTo(to) && !board.Fences.IsFenceBetweenCells(from, to);

    /// <summary>
    /// The index must lie on the board, because the cell is read before the delay is checked. A
    /// MULTI also needs at least one piece that it could select.
    /// </summary>
    public static bool CanActivateOnTap(this GameFieldBoard board, int index)
    {
        if (board.Cells[index] == null || board.Chips[index] is not { CanActivate: true } chip) return false;
        if (board.IsDelayed(index, true) || board.IsCovered(index)) return false;
        return chip.type != ChipType.MULTI || HasMultiTarget(board);
    }

    public static bool CanUseBoosterAt(this GameFieldBoard board, int index, BoosterType booster)
    {
        // Hidden cells are refused first, since CanAttack would accept them as covered.
        if (board.Cells[index] is not { inHiddenField: false } cell) return false;
        // BOOSTER_2 skips the tests below, so busy cells and those that cannot be hit qualify too.
        if (booster == BoosterType.BOOSTER_2) return !board.IsCellNullOrInvisibleBlocker(index);
        if (board.IsDelayed(index, true) || !board.CanAttack(index)) return false;
        // The cover or glass takes the hit, so the piece below does not matter. Otherwise an
        // unprotected MULTI must be ready to activate.
        if (board.IsCovered(index) || cell.glassCounter > 0) return true;
        return board.Chips[index] is not { type: ChipType.MULTI, HasProtects: false } || board.CanActivateOnTap(index);
    }

    /// <summary>
    /// Delays are not considered, so a busy piece qualifies too.
    /// </summary>
    public static bool CanImpulse(this GameFieldBoard board, int target, int from) =>
        target != from && board.Chips[target] != null && !board.IsCovered(target);

    public static bool CanHighlightCell(this GameFieldBoard board, int index) =>
        board.Cells[index] is { IsBlocker: false, glassCounter: 0, hasCarpet: false } && !board.IsCovered(index)
        && board.Chips[index] is null or { amber: 0 };

    /// <summary>
    /// Covered and busy neighbours count as well.
    /// </summary>
    public static bool HasNeighbourMulti(this GameFieldBoard board, int index)
    {
        foreach (var neighbour in board.FindNeighbours(index))
            if (board.Chips[neighbour] is { type: ChipType.MULTI })
                return true;
        return false;
    }

    /// <summary>Whether a hit on the cell would have an effect now.</summary>
    public static bool CanAttack(this GameFieldBoard board, int index)
    {
        if (board.IsCellNullOrInvisibleBlocker(index) || !board.IsIndexInViewport(index)) return false;
        // Must come before the next test: IsCovered includes mats, but a mat prevents the hit
        // while a cloud, hidden field or towel takes it.
        if (board.IsDelayedHard(index) || board.GetMat(index) >= 0) return false;
        if (board.IsCovered(index)) return true;

        var cell = board.Cells[index]!;
        var chip = board.Chips[index];
        // On glass these two can be hit whatever their own CanDamage says.
        if (cell.glassCounter > 0 && chip is { type: ChipType.PENDANT or ChipType.FISH }) return true;
        // An empty cell or a FLOATER leaves the decision to the cell; any other piece decides for
        // itself.
        return chip is null or { type: ChipType.FLOATER } ? cell.CanDamageCell : chip.CanDamage;
    }

    static bool HasMultiTarget(GameFieldBoard board)
    {
        for (int i = 0; i < board.FieldArea; i++)
            if (MultiDestroyer.CanSelectChip(board, i))
                return true;
        return false;
    }
}
