/*
 * Turns boards into text and back, with one word per cell and one line per row. ReadLevel parses
 * such text into a level and passes it through JSON, Write prints the current cells and chips of a
 * core, and Normalize brings hand-written text to the spacing that Write produces, so that the two
 * can be compared as strings. Reading and writing share the letters of CellWords, so a change to
 * the format has to be made on both sides.
 */
using System.Text;
using match3.model;
using Newtonsoft.Json;
using CellType = match3.model.GameFieldCellData.TYPE;
using ChipType = match3.model.GameFieldChipData.TYPE;

namespace tests;

/// <summary>Boards as readable text, in the format of levels (see <see cref="CellWords"/>).</summary>
public static class CellText
{
    /// <summary>
    /// Indentation, repeated spaces and blank lines disappear: "  r   g" above an empty line and "b
    /// v" becomes "r g\nb v".
    /// </summary>
    public static string Normalize(string text) => string.Join('\n', Rows(text).Select(row => string.Join(' ', row)));

    /// <summary>
    /// A null separator splits at any white space, which also removes the '\r' of Windows line
    /// ends.
    /// </summary>
    static string[][] Rows(string text) =>
        [.. text.Split('\n').Select(line => line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries)).Where(row => row.Length > 0)];

    /// <summary>Creates a level with the board and 20 moves.</summary>
    public static LevelData ReadLevel(string text, Action<LevelData>? setUp = null)
    {
        var rows = Rows(text);
        // The first row sets the width, so the text needs at least one word and rows of equal
        // length.
        var level = new LevelData { fieldWidth = rows[0].Length, fieldHeight = rows.Length, colorsWeights = [1, 1, 1, 1], MovesCount = 20 };
        foreach (var word in rows.SelectMany(row => row)) CellWords.AddCell(level, word);
        // Runs before the JSON round trip, so what the callback sets must survive serialization.
        setUp?.Invoke(level);
        // Loading from a file includes the final steps that every level needs.
        return JsonConvert.DeserializeObject<LevelData>(JsonConvert.SerializeObject(level))!;
    }

    public static string Write(GameFieldLogicCore core)
    {
        // Cells are stored row by row, so cutting the sequence after each FieldWidth words gives
        // the rows.
        var words = Enumerable.Range(0, core.FieldArea).Select(index => WriteCell(core.Cells[index], core.Chips[index], index));
        return string.Join('\n', words.Chunk(core.FieldWidth).Select(row => string.Join(' ', row)));
    }

    static string WriteCell(GameFieldCellData? cell, GameFieldChipData? chip, int index)
    {
        if (cell == null) return "#";
        var text = new StringBuilder(cell.type == CellType.REGULAR ? WriteChip(chip) : WriteObstacle(cell, index));
        Append("chain", chip?.chain ?? 0);
        Append("ice", chip?.ice ?? 0);
        Append("amber", chip?.amber ?? 0);
        Append("tag", chip is { tag: true } ? 1 : 0);
        Append(cell.isHardGlass ? "hard" : "glass", (int)cell.glassCounter);
        Append("gen", cell.is_generator ? 1 : 0);
        Append("cloud", cell.inCloud ? 1 : 0);
        Append("hidden", cell.inHiddenField ? 1 : 0);
        Append("carpet", cell.hasCarpet ? 1 : 0);
        Append("exit", cell.exit ? 1 : 0);
        return text.ToString();

        // Leaves out a layer with count 0 and a count of 1: ice 1 gives "/ice", ice 2 gives
        // "/ice2".
        void Append(string layer, int count)
        {
            if (count > 0) text.Append($"/{layer}{(count > 1 ? count : "")}");
        }
    }

    /// <summary>
    /// The order of the cases matters: colours come before specials, and a special must match in
    /// type and orientation, or First throws.
    /// </summary>
    static string WriteChip(GameFieldChipData? chip) => chip switch
    {
        null => ".",
        { type: ChipType.COLOR } => CellWords.Colors[(int)chip.color].ToString(),
        { Activable: true } => CellWords.Specials.First(special => special.Value == (chip.type, chip.orientation)).Key.ToString(),
        _ => $"{chip.type.ToString().ToLowerInvariant()}{(chip.grade > 1 ? chip.grade : "")}",
    };

    static string WriteObstacle(GameFieldCellData cell, int index)
    {
        var colors = cell.color == 0
            ? ""
            : $":{CellWords.Colors[(int)cell.color]}{(cell.additionalData > 0 ? CellWords.Colors[(int)cell.additionalData] : "")}";
        // A cell that belongs to an obstacle based elsewhere becomes a ditto mark, unless it has a
        // colour of its own to show.
        if (cell.baseIndex >= 0 && cell.baseIndex != index && colors.Length == 0) return "\"";
        return $"{cell.type}{(cell.grade > 0 ? cell.grade : "")}{colors}";
    }
}
