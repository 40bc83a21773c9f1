using System.Globalization;
using System.Text.RegularExpressions;
using match3.model;

namespace autoplay.trial;

/// <summary>A level as it was written. Bots play it without a build.</summary>
public sealed partial record LevelSource(string Path, string Text)
{
    public const string Folder = "content/levels";

    public string Name => System.IO.Path.GetFileNameWithoutExtension(Path);

    /// <summary>The level's place on the road; 0 for one that lies elsewhere.</summary>
    public int Number => int.TryParse(Name.Split('-')[0], NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : 0;

    [GeneratedRegex(@"^moves \d+", RegexOptions.Multiline)]
    private static partial Regex MovesLine();

    [GeneratedRegex(@"^curve .*\n", RegexOptions.Multiline)]
    private static partial Regex CurveLine();

    public LevelSource WithMoves(int moves) => this with { Text = MovesLine().Replace(Text, string.Create(CultureInfo.InvariantCulture, $"moves {moves}")) };

    public LevelSource WithoutCurve() => this with { Text = CurveLine().Replace(Text, "") };

    /// <summary>The level file. Fails with the mistakes in the text.</summary>
    public string Compile()
    {
        var (json, mistakes) = LevelText.Compile(Text, withTutorial: false);
        return mistakes.Count == 0 ? json : throw new InvalidDataException(string.Join('\n', mistakes.Select(mistake => $"{Path}:{mistake.line}: {mistake.text}")));
    }

    public LevelData Read() => LevelFile.Read(Compile(), Name);

    public static LevelSource Load(string path) => new(path, File.ReadAllText(path));

    /// <summary>Levels of the road, or files: "61-70", "12", "build/drafts/67-3.level". All of the road without any.</summary>
    public static List<LevelSource> LoadAll(IReadOnlyList<string> names)
    {
        if (names.Count == 0) names = ["1-100000"];
        var road = Directory.GetFiles(Folder, "*.level").Select(Load).OrderBy(level => level.Number).ToList();
        return [.. names.SelectMany(name => name.EndsWith(".level") ? [Load(name)] : road.Where(level => IsWithin(level.Number, name)))];
    }

    static bool IsWithin(int number, string range)
    {
        var ends = range.Split('-').Select(end => int.Parse(end, NumberStyles.None, CultureInfo.InvariantCulture)).ToArray();
        return number >= ends[0] && number <= ends[^1];
    }
}
