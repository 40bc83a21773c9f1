/*
 * Scans the board afresh on each call to count pieces, bags and remaining hits, or to list cells
 * for boosters and magic time. Most scans stop at the visible part, but the bag count covers the
 * whole board, as CountFieldChips does on request. For two-by-two obstacles, MultiCellGrade looks
 * up how the type stores its hits and passes the counting on to MinibarGrade or TirGrade where the
 * four cells must be added up.
 */
using match3.model;
using CellType = match3.model.GameFieldCellData.TYPE;
using ChipType = match3.model.GameFieldChipData.TYPE;

namespace match3.rules.board;

/// <summary>Counts things on a board.</summary>
public static class BoardCounts
{
    /// <summary>Returns the cells that stay bright while the player chooses a target for a booster.</summary>
    public static List<int> GetFieldBoosterMaskIndexes(this GameFieldBoard board)
    {
        var indexes = new List<int>();
        // The null test comes first, which makes reading the hidden field flag possible.
        for (int i = 0; i < board.FieldArea; i++)
            if (!board.IsCellNullOrInvisibleBlocker(i) && board.IsIndexInViewport(i) && !board.Cells[i]!.inHiddenField)
                indexes.Add(i);
        return indexes;
    }

    /// <summary>Pieces of the type, and of the colour unless it is 0.</summary>
    public static int CountFieldChips(this GameFieldBoard board, ChipType type, uint color, bool allField)
    {
        var count = 0;
        // A CRAB_IN_SUB counts only while its additionalData is not 0, even when the whole field
        // is searched.
        for (int i = 0; i < board.Chips.Length; i++)
            if (board.Chips[i] is { } chip && chip.type == type && (color == 0 || chip.color == color)
                && (type != ChipType.CRAB_IN_SUB || chip.additionalData != 0) && (allField || board.IsIndexInViewport(i)))
                count++;
        return count;
    }

    public static int CountViewportTags(this GameFieldBoard board)
    {
        var count = 0;
        for (int i = 0; i < board.Chips.Length; i++)
            if (board.Chips[i] is { tag: true } && board.IsIndexInViewport(i))
                count++;
        return count;
    }

    /// <summary>
    /// LevelCells gives the machine's type to each cell it covers but the bags only to the top-left
    /// one, whose baseIndex is its own index. Without that test the other cells would be added in
    /// too.
    /// </summary>
    public static int GetTotalPopcornMachinesBagsLeft(this GameFieldBoard board)
    {
        var bags = 0u;
        for (int i = 0; i < board.Cells.Length; i++)
            if (board.Cells[i] is { type: CellType.POPCORN_MACHINE } cell && cell.baseIndex == i)
                bags += cell.popcornMachineBagsCount;
        return (int)bags;
    }

    /// <summary>Returns the specials that magic time activates.</summary>
    public static List<int> GetActiveAbles(this GameFieldBoard board)
    {
        var indexes = new List<int>();
        // Protected pieces are left out, and the indexes come out in ascending order.
        for (int i = 0; i < board.Chips.Length; i++)
            if (board.Chips[i] is { Activable: true, HasProtects: false } && board.IsIndexInViewport(i))
                indexes.Add(i);
        return indexes;
    }

    /// <summary>
    /// Types appear in the order in which the scan first meets them: specials of types A, B, A give
    /// (A, 2), (B, 1).
    /// </summary>
    public static List<(ChipType type, int count)> GetActivablesCount(this GameFieldBoard board) =>
        [.. board.GetActiveAbles().GroupBy(index => board.Chips[index]!.type).Select(group => (group.Key, group.Count()))];

    /// <summary>
    /// With several candidates the lowest index wins; -1 means that no visible MULTI can activate.
    /// </summary>
    public static int FindMultiPreLoseIndex(this GameFieldBoard board)
    {
        for (int i = 0; i < board.Chips.Length; i++)
            if (board.Chips[i] is { type: ChipType.MULTI, CanActivate: true } && board.IsIndexInViewport(i))
                return i;
        return -1;
    }

    /// <summary>Returns the remaining hits of a two-by-two obstacle.</summary>
    public static int MultiCellGrade(this GameFieldBoard board, int baseIndex)
    {
        // No default: the compiler names the way of counting that is missing here.
#pragma warning disable CS8524
        return ObstacleKinds.Of(board.Cells[baseIndex]!.type).HitsLeft switch
        {
            HitCount.None => 0,
            HitCount.Grade => (int)board.Cells[baseIndex]!.grade,
            HitCount.Colors => board.MinibarGrade(baseIndex),
            HitCount.BothColors => board.TirGrade(baseIndex),
        };
#pragma warning restore CS8524
    }

    /// <summary>
    /// Each of the four cells holds one bottle as its colour, with 0 for none, so the result is 0
    /// to 4. The index must be that of the top-left cell, as the others are found to its right and
    /// below.
    /// </summary>
    public static int MinibarGrade(this GameFieldBoard board, int baseIndex)
    {
        var bottles = 0;
        foreach (var index in board.Get2By2Indexes(baseIndex))
            if (board.Cells[index]!.color != 0)
                bottles++;
        return bottles;
    }

    /// <summary>
    /// Each cell has two slots, color and additionalData, so the result is 0 to 8. Cells with (2,
    /// 5), (0, 3), (0, 0) and (1, 0) give 2 + 1 + 0 + 1 = 4.
    /// </summary>
    public static int TirGrade(this GameFieldBoard board, int baseIndex)
    {
        var slots = 0;
        foreach (var index in board.Get2By2Indexes(baseIndex))
        {
            if (board.Cells[index]!.color != 0) slots++;
            if (board.Cells[index]!.additionalData != 0) slots++;
        }
        return slots;
    }

    /// <summary>An umbrella stores its layers in the same way as a tyr stores its slots.</summary>
    public static int UmbrellaGrade(this GameFieldBoard board, int baseIndex) => board.TirGrade(baseIndex);
}
