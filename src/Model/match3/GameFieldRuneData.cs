namespace match3.model;

/// <summary>Data about the runes under the glass of a cell.</summary>
public sealed class GameFieldRuneData(uint type)
{
    /// <summary>The names contain the rune's width and height in cells.</summary>
    public enum RUNE_TYPE
    {
        none = 0,
        rune_1x2 = 1,
        rune_2x1 = 2,
        rune_2x3 = 3,
        rune_3x2 = 4,
        rune_2x4 = 5,
        rune_4x2 = 6,
        rune_3x5 = 7,
        rune_5x3 = 8,
        rune_3x6 = 9,
        rune_6x3 = 10,
    }

    static readonly (int width, int height)[] Sizes =
        [(0, 0), (1, 2), (2, 1), (2, 3), (3, 2), (2, 4), (4, 2), (3, 5), (5, 3), (3, 6), (6, 3)];

    static readonly (int x, int y)[]?[] Shapes = [.. Sizes.Select(size => OtherCells(size.width, size.height))];

    /// <summary>The rune whose top-left cell this is.</summary>
    public RUNE_TYPE type = (RUNE_TYPE)type;

    /// <summary>Top-left cells of other runes that cover this cell.</summary>
    public readonly List<int> links = [];

    /// <summary>Returns the rune's other cells as offsets from its top-left one, row by row.</summary>
    public static (int x, int y)[]? GetIndexesByRuneType(RUNE_TYPE type) =>
        type > RUNE_TYPE.none && (int)type < Shapes.Length ? Shapes[(int)type] : null;

    static (int x, int y)[]? OtherCells(int width, int height)
    {
        if (width == 0) return null;
        var cells = new (int x, int y)[width * height - 1];
        for (int i = 0; i < cells.Length; i++) cells[i] = ((i + 1) % width, (i + 1) / width);
        return cells;
    }
}
