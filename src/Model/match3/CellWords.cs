using System.Text.RegularExpressions;
using CellType = match3.model.GameFieldCellData.TYPE;
using ChipType = match3.model.GameFieldChipData.TYPE;

namespace match3.model;

/// <summary>
/// The words for drawing boards, one for each cell: <list type="bullet"> <item>g r v y b p: pieces in the six colours; ? a random one; . an empty
/// cell; # no cell</item> <item>- and |: specials that clear a row or a column; * a bomb; @ a MULTI; ^ a rocket</item> <item>ruby, oyster2,
/// cocktail:r: any other piece by its name, with its grade and colour; pinata4:2 is one of the second kind</item> <item>BOX2, STATUE1, BOX1:r,
/// TYR:rb: an obstacle with its grade and colours</item> <item>" the remaining cells of an obstacle of two by two; those with colours of their own
/// are written out</item> <item>r/ice2/glass: layers of a piece (chain, ice, amber, tag; crab in a submarine) or of its cell (glass, hard for hard
/// glass, cloud, hidden, carpet, exit, gen for a generator, floater on water)</item> </list>
/// </summary>
public static partial class CellWords
{
    /// <summary>The letter of each colour, at the index of its number.</summary>
    public const string Colors = ".grvybp";

    public static readonly IReadOnlyDictionary<char, (ChipType type, uint orientation)> Specials = new Dictionary<char, (ChipType, uint)>
    {
        ['-'] = (ChipType.LINEAR, 0), ['|'] = (ChipType.LINEAR, 1), ['*'] = (ChipType.BOMB, 0), ['@'] = (ChipType.MULTI, 0), ['^'] = (ChipType.FLY, 0),
    };

    /// <summary>Returns 0 if the letter is not a colour.</summary>
    public static uint ReadColor(char letter) => (uint)Math.Max(Colors.IndexOf(letter), 0);

    /// <summary>Adds the next cell of the board. Throws a <see cref="FormatException"/> that explains the mistake.</summary>
    public static void AddCell(LevelData level, string word)
    {
        const uint hole = 0;
        const uint nothing = 9;
        if (word == "#")
        {
            level.cells.Add(hole);
            level.chips.Add(0);
            return;
        }

        if (word[0] == '#') throw new FormatException("a hole has no layers");

        var parts = word.Split('/');
        var cell = new GameFieldCellData((uint)CellType.REGULAR);
        GameFieldChipData? chip = null;
        if (Obstacle().Match(parts[0]) is { Success: true } match) ReadObstacle(cell, match);
        else if (parts[0] is not ("." or "\"")) chip = ReadPiece(parts[0]);
        foreach (var layer in parts.Skip(1)) ReadLayer(level, cell, ref chip, layer);
        level.cells.Add(cell.GetData(false));
        level.chips.Add(chip?.GetData() ?? nothing);
    }

    /// <summary>Returns the packed code of a piece with its layers.</summary>
    public static uint ReadChip(string word)
    {
        var parts = word.Split('/');
        var chip = ReadPiece(parts[0]);
        foreach (var layer in parts.Skip(1))
            if (!ReadPieceLayer(chip, layer))
                throw new FormatException($"a piece has no layer '{layer}'");
        return chip.GetData();
    }

    [GeneratedRegex(@"^([A-Z_]+)(\d*)(?::([grvybp]{1,2}))?$")]
    private static partial Regex Obstacle();

    [GeneratedRegex(@"^([a-z_]+?)(\d*)(?::([grvybp]|\d))?$")]
    private static partial Regex Named();

    static GameFieldChipData ReadPiece(string word)
    {
        if (word == "?") return new GameFieldChipData(ChipType.COLOR);
        if (word.Length == 1 && ReadColor(word[0]) is var color and not 0) return new GameFieldChipData(ChipType.COLOR) { color = color };
        if (word.Length == 1 && Specials.TryGetValue(word[0], out var special))
            return new GameFieldChipData(special.type) { orientation = special.orientation };
        if (Named().Match(word) is { Success: true } match && Enum.TryParse<ChipType>(match.Groups[1].Value, true, out var type))
            return new GameFieldChipData(type) { grade = ReadGrade(type, match), color = ReadVariant(type, match.Groups[3].Value) };
        throw new FormatException($"'{word}' is not a known piece or obstacle");
    }

    static int ReadGrade(ChipType type, Match match)
    {
        var grade = Number(match, 1);
        // A piece with a higher grade has no picture, and its cell would look empty.
        if (PieceKinds.Of(type).Grades is > 1 and var largest && grade > largest)
            throw new FormatException($"{type.ToString().ToLowerInvariant()} has a grade of {largest} at most");
        return grade;
    }

    /// <summary>Returns the colour of a piece. For pinatas this is the number of their kind.</summary>
    static uint ReadVariant(ChipType type, string text)
    {
        if (text.Length == 0) return 0;
        var isKind = char.IsDigit(text[0]);
        if (isKind != (type == ChipType.PINATA))
            throw new FormatException(isKind ? "only pinatas have kinds" : "pinatas have kinds, such as pinata4:2, and no colours");
        return isKind ? (uint)Math.Max(text[0] - '1', 0) : ReadColor(text[0]);
    }

    static int Number(Match match, int otherwise) => match.Groups[2].Length > 0 ? int.Parse(match.Groups[2].Value) : otherwise;

    static void ReadObstacle(GameFieldCellData cell, Match match)
    {
        if (!Enum.TryParse(match.Groups[1].Value, out cell.type)) throw new FormatException($"there is no obstacle '{match.Groups[1].Value}'");
        cell.grade = (uint)Number(match, 0);
        if (cell.grade > 7) throw new FormatException("an obstacle has a grade of 7 at most");
        var colors = match.Groups[3].Value;
        if (colors.Length > 0) cell.color = ReadColor(colors[0]);
        if (colors.Length > 1) cell.additionalData = ReadColor(colors[1]);
    }

    static void ReadLayer(LevelData level, GameFieldCellData cell, ref GameFieldChipData? chip, string layer)
    {
        var index = level.cells.Count;
        var match = Named().Match(layer);
        switch (match.Groups[1].Value)
        {
            case "glass" or "hard":
                cell.glassCounter = (uint)Number(match, 1);
                cell.isHardGlass = match.Groups[1].Value == "hard";
                if (cell.glassCounter > 3) throw new FormatException("there are 3 layers of glass at most");
                break;
            case "gen": cell.is_generator = true; break;
            case "cloud": level.clouds.Add(index); break;
            case "hidden": level.hiddenFields.Add(index); break;
            case "carpet": level.carpets.Add(index); break;
            case "exit": level.exits.Add(new ExitData { index = index }); break;
            case "floater" when cell.type == CellType.WATER: chip = new GameFieldChipData(ChipType.FLOATER); break;
            default:
                if (chip == null || !ReadPieceLayer(chip, layer)) throw new FormatException($"the layer '{layer}' is not possible here");
                break;
        }
    }

    /// <summary>Layers cannot be thicker than their pictures, because the difference would be invisible.</summary>
    static bool ReadPieceLayer(GameFieldChipData chip, string layer)
    {
        var match = Named().Match(layer);
        var count = Number(match, 1);
        switch (match.Groups[1].Value)
        {
            case "chain" when count <= 2: chip.chain = count; return true;
            case "ice" when count <= 2: chip.ice = count; return true;
            case "amber" when count <= 5: chip.amber = count; return true;
            case "tag": chip.tag = true; return true;
            case "crab" when chip.type == ChipType.CRAB_IN_SUB: chip.additionalData = 1; return true;
            default: return false;
        }
    }
}
