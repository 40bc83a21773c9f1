using System.Reflection;
using match3.model;
using model.config;

namespace autoplay;

/// <summary>The levels of the game, which are embedded in the program.</summary>
static class GameLevels
{
    const string Ending = ".level";

    /// <summary>Fills a new folder with levels that bots can play. If they contain mistakes, throws an exception that lists all of them.</summary>
    public static void WriteTo(string folder)
    {
        var levels = Assembly.GetExecutingAssembly().GetManifestResourceNames().Where(name => name.EndsWith(Ending))
            .Select(name => (name, compiled: LevelText.Compile(ReadResource(name), withTutorial: false))).ToList();
        var mistakes = levels.SelectMany(level => level.compiled.mistakes.Select(mistake => $"{level.name}:{mistake.line}: {mistake.text}")).ToList();
        if (mistakes.Count > 0) throw new InvalidDataException(string.Join('\n', mistakes));

        Directory.CreateDirectory(folder);
        foreach (var (name, compiled) in levels)
        {
            var file = Path.ChangeExtension(name, ".json");
            // Bonus levels cannot be won or lost.
            if (LevelFile.Read(compiled.json, name) is { isBonus: false, isDaily: false }) File.WriteAllText(Path.Combine(folder, file), compiled.json);
        }
    }

    /// <summary>The tuning of the board.</summary>
    public static Match3Levels ReadConfig() => RecordCodec.Read<Match3Levels>(AuthoredRecord.Compile("match3", ReadResource("match3.json")));

    static string ReadResource(string name)
    {
        using var reader = new StreamReader(Assembly.GetExecutingAssembly().GetManifestResourceStream(name)!);
        return reader.ReadToEnd();
    }
}
