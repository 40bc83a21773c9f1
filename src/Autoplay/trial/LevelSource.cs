using System.Globalization;
using System.Text.RegularExpressions;
using match3.model;

namespace autoplay.trial;

/// <summary>The text of a level. Bots can play it without a content build.</summary>
public sealed partial record LevelSource(string Path, string Text)
{
    public const string Folder = "content/levels";

    public string Name => System.IO.Path.GetFileNameWithoutExtension(Path);

    /// <summary>The level's number on the road; 0 if it is not part of it.</summary>
    public int Number => ReadNumber(Name.Split('-')[0]);

    /// <summary>The number on the high road; 0 if it is not part of it.</summary>
    public int HighNumber => Name.Split('_') is [var number, "high"] ? ReadNumber(number) : 0;

    /// <summary>The number among the levels of a kitchen or a letter; 0 if it is not one of them.</summary>
    public int StoryNumber => Name.Split('_') is [var number, "kitchen" or "letter", ..] ? ReadNumber(number) : 0;

    /// <summary>The number among the town games; 0 if it is not one of them.</summary>
    public int ChallengeNumber => Name.Split('_') is [_, "challenge", var number] ? ReadNumber(number) : 0;

    /// <summary>0, 1 for a hard level, or 2 for a very hard one.</summary>
    public int Difficulty => Text.Contains("\ndifficulty very hard", StringComparison.Ordinal) ? 2 : Text.Contains("\ndifficulty hard", StringComparison.Ordinal) ? 1 : 0;

    /// <summary>Whether the level explains something new.</summary>
    public bool IsLesson => Text.Contains("\n  mechanic ", StringComparison.Ordinal);

    /// <summary>The level before this one on the road; null if there is none.</summary>
    public LevelSource? Before =>
        System.IO.Path.Combine(Folder, string.Create(CultureInfo.InvariantCulture, $"{Number - 1}.level")) is var path && File.Exists(path) ? Load(path) : null;

    static int ReadNumber(string text) => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : 0;

    [GeneratedRegex(@"^moves \d+", RegexOptions.Multiline)]
    private static partial Regex MovesLine();

    [GeneratedRegex(@"^(curve|plan) .*\n", RegexOptions.Multiline)]
    private static partial Regex CurveLine();

    [GeneratedRegex(@"^goals .*", RegexOptions.Multiline)]
    private static partial Regex GoalsLine();

    public LevelSource WithMoves(int moves) => this with { Text = MovesLine().Replace(Text, string.Create(CultureInfo.InvariantCulture, $"moves {moves}")) };

    /// <summary>Adds a plan: the percentage of the board that should be left after each move.</summary>
    public LevelSource WithPlan(IEnumerable<int> left) =>
        this with { Text = MovesLine().Replace(WithoutCurve().Text, line => $"{line.Value}\nplan {string.Join(' ', left)}", 1) };

    /// <summary>Returns the level without help or hindrance by the board.</summary>
    public LevelSource WithoutCurve() => this with { Text = CurveLine().Replace(Text, "") };

    /// <summary>Returns the level with one more goal; null if that is impossible.</summary>
    public LevelSource? WithGoal(string goal)
    {
        var other = this with { Text = GoalsLine().Replace(Text, line => $"{line.Value.TrimEnd()}, {goal}") };
        return LevelText.Compile(other.Text, withTutorial: false).mistakes.Count == 0 ? other : null;
    }

    /// <summary>Compiles the level file. If the text contains mistakes, throws an exception that lists all of them.</summary>
    public string Compile()
    {
        var (json, mistakes) = LevelText.Compile(Text, withTutorial: false);
        return mistakes.Count == 0
            ? json
            : throw new InvalidDataException(string.Join('\n', mistakes.Select(mistake => $"{Path}:{mistake.line}: {mistake.text}")));
    }

    public LevelData Read() => LevelFile.Read(Compile(), Name);

    public static LevelSource Load(string path) => new(path, File.ReadAllText(path));

    /// <summary>Finds levels by number, folder or file: "61-70", "12", "daily", "build/drafts/67-3.level". Without names, it returns all.</summary>
    public static List<LevelSource> LoadAll(IReadOnlyList<string> names)
    {
        if (names.Count == 0)
            names = ["1-100000", .. Directory.GetDirectories(Folder).Select(System.IO.Path.GetFileName).Where(folder => folder != "showcase").Order()!];
        var road = LoadFolder(Folder);
        return [.. names.SelectMany(name => name.EndsWith(".level") ? [Load(name)]
            : System.IO.Path.Combine(Folder, name) is var folder && Directory.Exists(folder) ? LoadFolder(folder)
            : road.Where(level => IsWithin(level.Number, name)))];
    }

    /// <summary>In the order in which they are played.</summary>
    static List<LevelSource> LoadFolder(string folder) =>
        [
            .. Directory.GetFiles(folder, "*.level").Select(Load).OrderBy(level => ReadNumber(level.Name.Split('_')[0]))
                .ThenBy(level => level.Name, StringComparer.Ordinal),
        ];

    static bool IsWithin(int number, string range)
    {
        var ends = range.Split('-').Select(end => int.Parse(end, NumberStyles.None, CultureInfo.InvariantCulture)).ToArray();
        return number >= ends[0] && number <= ends[^1];
    }
}
