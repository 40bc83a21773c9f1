using core;
using engine;
using engine.scene;
using match3.model;
using samples;

namespace gallery.pages;

/// <summary>
/// A level that plays itself: <c>./gallery board cake</c> shows one from <c>content/levels</c>, its folder <c>showcase</c> or
/// <c>tests/Gallery/levels</c>, by default one with everything. An additional number ends the level after this many moves; <c>states</c>,
/// <c>falls</c>, <c>values</c> or <c>generators</c> draws that data over the board.
/// </summary>
static class BoardPage
{
    public static void Build(Node page)
    {
        var arguments = Engine.Current.Application.Arguments;
        int? moves = arguments is [_, _, var count] && int.TryParse(count, out int number) ? number : null;
        Open(page, arguments is [_, var level, ..] ? level : "everything", new LevelBot { IsTireless = moves == null }, moves);
        TestSwitches.Current.DrawStateMachine = arguments.Contains("states");
        TestSwitches.Current.DrawFall = arguments.Contains("falls");
        TestSwitches.Current.DrawFieldValue = arguments.Contains("values");
        TestSwitches.Current.DrawRuntimeData = arguments.Contains("generators");
    }

    /// <param name="moves">Number of moves after which the level ends.</param>
    public static void Open(Node page, string level, LevelBot bot, int? moves = null)
    {
        var engine = Engine.Current;
        engine.Root.Find("Camera")?.Destroy();
        page.Add(bot);
        LevelBot.Open(engine, new BuiltContent("content"), ReadLevel(level, moves));
    }

    static string ReadLevel(string name, int? moves)
    {
        string file = new[] { "tests/Gallery/levels", "content/levels/showcase", "content/levels" }
            .Select(folder => Path.Combine(folder, name + ".level")).First(File.Exists);
        var lines = File.ReadAllLines(file).Select(line => moves != null && line.StartsWith("moves ") ? $"moves {moves}" : line);
        var (json, mistakes) = LevelText.Compile(string.Join('\n', lines), withTutorial: false);
        foreach (var (line, text) in mistakes) Log.Error($"{file}:{line}: {text}");
        return json;
    }
}
