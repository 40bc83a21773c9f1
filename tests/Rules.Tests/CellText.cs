using System.Text;
using System.Text.RegularExpressions;
using match3.model;
using match3.rules;
using Newtonsoft.Json;
using CellType = match3.model.GameFieldCellData.TYPE;
using ChipType = match3.model.GameFieldChipData.TYPE;

namespace tests;

/// <summary>
/// Cells as words:
/// <list type="bullet">
/// <item>g r v y b p: pieces in the six colours; ? a random one; . an empty cell; # no cell</item>
/// <item>- and |: specials that clear a row or a column; * a bomb; @ a MULTI; ^ a rocket</item>
/// <item>ruby, fish, oyster2: any other piece by its name, with its grade</item>
/// <item>r/ice2/glass: a piece with layers (chain, ice, amber) or tag, in a cell with glass, hard (glass), cloud, hidden,
/// carpet, exit or gen (generator)</item>
/// <item>BOX2, STATUE1, BOX1:r, TYR:rb: an obstacle with its grade and colours</item>
/// <item>" the remaining cells of an obstacle of two by two; those with colours of their own are written out</item>
/// </list>
/// </summary>
public static partial class CellText
{
    const string Colors = ".grvybp";

    static readonly Dictionary<string, ChipType> Specials = new()
    {
        ["*"] = ChipType.BOMB, ["@"] = ChipType.MULTI, ["^"] = ChipType.FLY, ["-"] = ChipType.LINEAR, ["|"] = ChipType.LINEAR,
    };

    [GeneratedRegex(@"^([A-Z_]+)(\d*)(?::(\w+))?$")]
    private static partial Regex Obstacle();

    [GeneratedRegex(@"^([a-z_]+?)(\d*)$")]
    private static partial Regex Named();

    public static string Normalize(string text) => string.Join('\n', Rows(text).Select(row => string.Join(' ', row)));

    static string[][] Rows(string text) =>
        [.. text.Split('\n').Select(line => line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries)).Where(row => row.Length > 0)];

    /// <summary>A level with the board and 20 moves.</summary>
    public static LevelData ReadLevel(string text, Action<LevelData>? setUp = null)
    {
        var rows = Rows(text);
        var level = new LevelData { fieldWidth = rows[0].Length, fieldHeight = rows.Length, colorsWeights = [1, 1, 1, 1], MovesCount = 20 };
        foreach (var word in rows.SelectMany(row => row)) ReadCell(level, word);
        setUp?.Invoke(level);
        // The way through a file ends with the steps that every level takes after reading.
        return JsonConvert.DeserializeObject<LevelData>(JsonConvert.SerializeObject(level))!;
    }

    static void ReadCell(LevelData level, string word)
    {
        var index = level.cells.Count;
        var parts = word.Split('/');
        var cell = new GameFieldCellData(1);
        GameFieldChipData? chip = null;
        switch (parts[0])
        {
            case "#":
                level.cells.Add(0);
                level.chips.Add(0);
                return;
            case "." or "\"":
                break;
            case "?":
                chip = new GameFieldChipData(ChipType.COLOR);
                break;
            case var special when Specials.TryGetValue(special, out var type):
                chip = new GameFieldChipData(type) { orientation = special == "|" ? 1u : 0 };
                break;
            case [var color] when Colors.IndexOf(color) > 0:
                chip = new GameFieldChipData(ChipType.COLOR) { color = (uint)Colors.IndexOf(color) };
                break;
            case var text when Obstacle().Match(text) is { Success: true } match:
                ReadObstacle(cell, match);
                break;
            case var text when Named().Match(text) is { Success: true } match:
                chip = new GameFieldChipData(Enum.Parse<ChipType>(match.Groups[1].Value, true)) { grade = Number(match.Groups[2].Value, 1) };
                break;
            default:
                throw new FormatException($"What is '{word}'?");
        }
        foreach (var layer in parts.Skip(1)) ReadLayer(level, index, cell, chip, layer);
        level.cells.Add(cell.GetData(false));
        level.chips.Add(chip?.GetData() ?? 9);
    }

    static void ReadObstacle(GameFieldCellData cell, Match match)
    {
        cell.type = Enum.Parse<CellType>(match.Groups[1].Value);
        cell.grade = (uint)Number(match.Groups[2].Value, 0);
        var colors = match.Groups[3].Value;
        if (colors.Length > 0) cell.color = (uint)Colors.IndexOf(colors[0]);
        if (colors.Length > 1) cell.additionalData = (uint)Colors.IndexOf(colors[1]);
    }

    static void ReadLayer(LevelData level, int index, GameFieldCellData cell, GameFieldChipData? chip, string layer)
    {
        var match = Named().Match(layer);
        var count = Number(match.Groups[2].Value, 1);
        switch (match.Groups[1].Value)
        {
            case "chain": chip!.chain = count; break;
            case "ice": chip!.ice = count; break;
            case "amber": chip!.amber = count; break;
            case "tag": chip!.tag = true; break;
            case "glass": cell.glassCounter = (uint)count; break;
            case "hard":
                cell.glassCounter = (uint)count;
                cell.isHardGlass = true;
                break;
            case "gen": cell.is_generator = true; break;
            case "cloud": level.clouds.Add(index); break;
            case "hidden": level.hiddenFields.Add(index); break;
            case "carpet": level.carpets.Add(index); break;
            case "exit": level.exits.Add(new ExitData { index = index }); break;
            default: throw new FormatException($"What is '{layer}'?");
        }
    }

    static int Number(string text, int otherwise) => text.Length > 0 ? int.Parse(text) : otherwise;

    public static string Write(GameFieldLogicCore core)
    {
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

        void Append(string layer, int count)
        {
            if (count > 0) text.Append($"/{layer}{(count > 1 ? count : "")}");
        }
    }

    static string WriteChip(GameFieldChipData? chip) => chip switch
    {
        null => ".",
        { type: ChipType.COLOR } => Colors[(int)chip.color].ToString(),
        { type: ChipType.LINEAR } => chip.orientation == 0 ? "-" : "|",
        { Activable: true } => Specials.First(special => special.Value == chip.type).Key,
        _ => $"{chip.type.ToString().ToLowerInvariant()}{(chip.grade > 1 ? chip.grade : "")}",
    };

    static string WriteObstacle(GameFieldCellData cell, int index)
    {
        var colors = cell.color == 0 ? "" : $":{Colors[(int)cell.color]}{(cell.additionalData > 0 ? Colors[(int)cell.additionalData] : "")}";
        if (cell.baseIndex >= 0 && cell.baseIndex != index && colors.Length == 0) return "\"";
        return $"{cell.type}{(cell.grade > 0 ? cell.grade : "")}{colors}";
    }
}
