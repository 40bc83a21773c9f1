/*
 * Turns the state of a running board into aligned text, one word for each cell. Draw first writes
 * all cells, because the width of a column depends on its longest word, and then yields a header
 * and the rows. A word starts with the obstacle or the piece and ends with a suffix for each
 * layer. NameOf gives the matching coordinates, which TextGame also uses to recognise moves.
 */
using match3.model;
using match3.rules;
using CellType = match3.model.GameFieldCellData.TYPE;
using ChipType = match3.model.GameFieldChipData.TYPE;

namespace autoplay;

/// <summary>Writes a running board in the words of the level files.</summary>
static class BoardText
{
    /// <summary>
    /// Cells are numbered row by row. With a width of 9, cell 20 is column 2 and row 2, both from
    /// zero, which gives c3.
    /// </summary>
    public static string NameOf(GameFieldLogicCore core, int cell) => $"{(char)('a' + cell % core.FieldWidth)}{cell / core.FieldWidth + 1}";

    /// <summary>Returns the rows of the board below the letters of the columns.</summary>
    public static IEnumerable<string> Draw(GameFieldLogicCore core)
    {
        var words = Enumerable.Range(0, core.FieldArea).Select(cell => Write(core, cell)).ToList();
        var widths = Enumerable.Range(0, core.FieldWidth).Select(x => words.Where((_, cell) => cell % core.FieldWidth == x).Max(word => word.Length)).ToList();
        // The three spaces match the row numbers, which are padded to three characters.
        yield return "   " + string.Concat(widths.Select((width, x) => $" {(char)('a' + x)}".PadRight(width + 1)));
        foreach (var (y, row) in words.Chunk(core.FieldWidth).Index())
            yield return $"{y + 1,3}" + string.Concat(row.Select((word, x) => $" {word}".PadRight(widths[x] + 1)));
    }

    static string Write(GameFieldLogicCore core, int index)
    {
        if (core.Cells[index] is not { } cell) return "#";
        var chip = core.Chips[index];
        // A two-by-two obstacle fills four cells that share a baseIndex; the three others are
        // covered. They get a ditto mark, unless they have a colour of their own to show.
        var isCovered = cell.Is2By2 && cell.baseIndex != index;
        var word = isCovered && cell.color == 0 ? "\""
            : cell.type != CellType.REGULAR ? $"{cell.type}{(cell.grade > 0 || cell.type == CellType.BOX ? cell.grade : "")}{Colors(cell.color, cell.additionalData)}"
            : chip == null ? "." : Write(chip);
        return word + Layer("chain", chip?.chain) + Layer("ice", chip?.ice) + Layer("amber", chip?.amber)
            + Layer(cell.isHardGlass ? "hard" : "glass", (int)cell.glassCounter) + Layer("cloud", cell.inCloud) + Layer("hidden", cell.inHiddenField)
            + Layer("carpet", cell.hasCarpet) + Layer("exit", cell.exit) + Layer("towel", core.GetTowel(index) >= 0) + Layer("mat", core.GetMat(index) >= 0);
    }

    static string Write(GameFieldChipData chip)
    {
        if (chip.type == ChipType.EMPTY) return ".";
        if (chip.type == ChipType.COLOR) return $"{CellWords.Colors[(int)chip.color]}";
        // A piece that is not in the table yields the default key, and is then written as its
        // type, grade and colour.
        var special = CellWords.Specials.FirstOrDefault(special => special.Value == (chip.type, chip.orientation)).Key;
        return special != default ? $"{special}" : $"{chip.type.ToString().ToLowerInvariant()}{chip.grade}{Colors(chip.color)}";
    }

    static string Colors(params uint[] colors)
    {
        // Colour 0 and numbers beyond the table are left out. If nothing remains, the colon goes
        // too.
        var letters = string.Concat(colors.Where(color => color > 0 && color < CellWords.Colors.Length).Select(color => CellWords.Colors[(int)color]));
        return letters.Length > 0 ? $":{letters}" : "";
    }

    /// <summary>
    /// A null count, as from a cell without a piece, compares as false and adds nothing; 2 on "ice"
    /// gives /ice2.
    /// </summary>
    static string Layer(string name, int? count) => count > 0 ? $"/{name}{count}" : "";

    static string Layer(string name, bool exists) => exists ? $"/{name}" : "";
}
