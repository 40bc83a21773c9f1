using core;
using engine;
using game.flow;

namespace tests;

/// <summary>
/// A started game without a window, stepped frame by frame. What a running game has once is anew for each; tests that use
/// it stand in the collection <see cref="Name"/>, which runs one after another.
/// </summary>
[CollectionDefinition(Name)]
public sealed class RunningGame : IDisposable
{
    public const string Name = "Running game";

    readonly List<string> _log = [];

    public RunningGame(params string[] arguments)
    {
        StartLevelController.testLevelURL = null;
        EventAggregator.ForceClean();
        MainThreadDispatcher.Enable();
        Log.Written += Write;
        Engine.Application.Arguments = arguments;
        Engine.Application.DataFolder = Directory.CreateTempSubdirectory("quillmere").FullName;
        Application = CoreApplication.Start(Engine, Content);
    }

    public Engine Engine { get; } = new();
    public CoreApplication Application { get; }
    internal MemoryContent Content { get; } = new();

    /// <summary>All lines since the game was started.</summary>
    public string LogText
    {
        get
        {
            lock (_log) return string.Join('\n', _log);
        }
    }

    public void Step(int frames = 1)
    {
        for (int i = 0; i < frames; i++) Engine.Step();
    }

    public void Dispose()
    {
        Engine.Dispose();
        Log.Written -= Write;
        Directory.Delete(Engine.Application.DataFolder, recursive: true);
    }

    void Write(LogLevel level, string line)
    {
        lock (_log) _log.Add($"{level}: {line}");
    }
}
