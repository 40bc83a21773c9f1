using match3.model;

namespace match3.rules.search;

/// <summary>An arrangement of pieces in which one swap completes a match.</summary>
public sealed class MovePattern
{
    public enum Cell
    {
        /// <summary>The contents of the cell do not matter.</summary>
        Any = 0,

        /// <summary>A piece of the match that stays.</summary>
        Col = 1,

        /// <summary>The gap that the moved piece fills.</summary>
        Mov = 2,

        /// <summary>The piece that moves into the gap.</summary>
        ColMov = 3,
    }

    /// <summary>One pattern of each kind, largest match first, so that a swap is listed with its largest match.</summary>
    static readonly (GameFieldChipData.TYPE type, string grid)[] UniquePatterns =
    [
        (GameFieldChipData.TYPE.MULTI, "00300 11211"),
        (GameFieldChipData.TYPE.BOMB, "3211 0100 0100"),
        (GameFieldChipData.TYPE.BOMB, "0100 3211 0100"),
        (GameFieldChipData.TYPE.LINEAR, "0300 1211"),
        (GameFieldChipData.TYPE.FLY, "321 011"),
        (GameFieldChipData.TYPE.COLOR, "3211"),
        (GameFieldChipData.TYPE.COLOR, "211 300"),
        (GameFieldChipData.TYPE.COLOR, "121 030"),
    ];

    /// <summary>Every pattern turned and mirrored in all ways.</summary>
    public static readonly MovePattern[] AllPatterns = [.. UniquePatterns.SelectMany(GetAllTransformations)];

    /// <summary>Enough to find out whether there is a move: every match contains three in a line or a square.</summary>
    public static readonly MovePattern[] MatchPatterns =
        [.. AllPatterns.Where(pattern => pattern.Type is GameFieldChipData.TYPE.COLOR or GameFieldChipData.TYPE.FLY)];

    MovePattern(GameFieldChipData.TYPE type, string[] rows)
    {
        Type = type;
        Width = rows[0].Length;
        Height = rows.Length;
        Cells = [.. from x in Enumerable.Range(0, Width)
                    from y in Enumerable.Range(0, Height)
                    let cell = (Cell)(rows[y][x] - '0')
                    where cell != Cell.Any
                    select (x, y, cell)];
        Colored = [.. Cells.Where(static part => part.cell != Cell.Mov).Select(static part => (part.x, part.y)).Take(2)];
    }

    /// <summary>The special that the match creates; COLOR for none.</summary>
    public GameFieldChipData.TYPE Type { get; }

    public int Width { get; }
    public int Height { get; }

    /// <summary>The relevant cells, as offsets from the top-left one.</summary>
    public (int x, int y, Cell cell)[] Cells { get; }

    /// <summary>Two cells that must have the same colour. Checking them first rules out most positions.</summary>
    public (int x, int y)[] Colored { get; }

    static IEnumerable<MovePattern> GetAllTransformations((GameFieldChipData.TYPE type, string grid) pattern)
    {
        string[][] grids = [pattern.grid.Split(' '), SwapPatternXY(pattern.grid.Split(' '))];
        return grids
            .SelectMany<string[], string[]>(grid => [grid, FlipPatternX(grid)])
            .SelectMany<string[], string[]>(grid => [grid, FlipPatternY(grid)])
            .DistinctBy(grid => string.Join(' ', grid))
            .Select(grid => new MovePattern(pattern.type, grid));
    }

    static string[] SwapPatternXY(string[] grid) =>
        [.. Enumerable.Range(0, grid[0].Length).Select(x => string.Concat(grid.Select(row => row[x])))];

    static string[] FlipPatternX(string[] grid) => [.. grid.Select(row => string.Concat(row.Reverse()))];

    static string[] FlipPatternY(string[] grid) => [.. grid.Reverse()];
}
