using System.Text.RegularExpressions;
using match3.model;

namespace tests;

/// <summary>
/// Boards for blasts. An o is a bell, which matches nothing, so that nothing else happens. In a result, an x is a cell whose piece was cleared.
/// </summary>
public static partial class Blasts
{
    [GeneratedRegex(@"^DestroyChip\((\d+),")]
    private static partial Regex Cleared();

    public static TextBoard Field(string text, Action<LevelData>? setUp = null) => new(text.Replace("o", "bell"), setUp);

    public static void Clears(string expected, TextBoard board)
    {
        var cells = new char[board.Core.FieldArea];
        Array.Fill(cells, 'o');
        foreach (var call in board.Screen.Shown)
            if (Cleared().Match(call) is { Success: true } match)
                cells[int.Parse(match.Groups[1].Value)] = 'x';
        var rows = cells.Chunk(board.Core.FieldWidth).Select(row => string.Join(' ', row));
        Assert.Equal(CellText.Normalize(expected), string.Join('\n', rows));
    }
}
