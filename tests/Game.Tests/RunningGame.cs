using System.Numerics;
using core;
using engine;
using engine.input;
using engine.scene;
using level;
using match3.model;
using model.config;
using server;
using tests.views;

namespace tests;

/// <summary>
/// A game without a window, stepped frame by frame, with as little content as it needs to start. What a running game has
/// once is anew for each; tests that use it stand in the collection <see cref="Name"/>, which runs one after another.
/// </summary>
[CollectionDefinition(Name)]
public sealed class RunningGame : IDisposable
{
    public const string Name = "Running game";

    /// <summary>Frames: on a busy machine the others need longer, but get their turn at each.</summary>
    const int Patience = 10_000;

    readonly List<string> _log = [];
    readonly bool _ownsFolder;
    readonly CoreApplication _application;

    /// <summary>The controllers are there after the first step.</summary>
    /// <param name="folder">The data folder of an earlier run; else an empty one.</param>
    /// <param name="arguments">The command line.</param>
    public RunningGame(string? folder = null, params string[] arguments)
    {
        VersionUtility.testLevelURL = null;
        UserController.DEPRECATE_SAVE_USER = false;
        ServerAddresses.Current = null;
        EventAggregator.ForceClean();
        Log.Written += Write;
        _ownsFolder = folder == null;
        Engine.Application.DataFolder = folder ?? Directory.CreateTempSubdirectory("quillmere").FullName;
        Engine.Application.KeyFolder = Path.Combine(Engine.Application.DataFolder, "keys");
        Engine.Application.Arguments = arguments;
        Engine.Preferences = new Preferences(Path.Combine(Engine.Application.DataFolder, "preferences.json"));
        Content.AddSilentSounds();
        Content["configs", "main_config_bin"] = RecordCodec.Write(new SystemModel { Match3Levels = new Match3Levels { Quantity = 1 } });
        Content["", "Levels/1.json"] = LevelText.Compile(File.ReadAllText(AuthoredViews.FindFile("levels/1.level"))).json;
        Content["configs", "state"] = """{ "raw": true }""";
        Content["configs", "stateRaw"] = """{ "money": { "hard": { "type": 1, "Value": 300 } } }""";
        _application = CoreApplication.Start(Engine, Content);
    }

    public Engine Engine { get; } = new();
    internal MemoryContent Content { get; } = new();

    public static ISystemController System => BaseController.SystemController;

    /// <summary>All lines since the game was started.</summary>
    public string LogText
    {
        get
        {
            lock (_log) return string.Join('\n', _log);
        }
    }

    /// <summary>The first frame of the way to the first scene.</summary>
    public RunningGame Begin()
    {
        foreach (string scene in new[] { "World", "Match3" }) Content["core", scene] = TestScene.Create(scene);
        _application.Play();
        Step();
        return this;
    }

    /// <summary>All the way to the first scene.</summary>
    public RunningGame Start()
    {
        try
        {
            Begin();
            StepUntil(() => LogText.Contains("started in"));
            return this;
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    public void Step(int frames = 1)
    {
        TakeThread();
        for (int i = 0; i < frames; i++) Engine.Step();
    }

    /// <summary>For what other threads or the disk have a part in.</summary>
    public void StepUntil(Func<bool> condition)
    {
        for (int frame = 0; !condition(); frame++)
        {
            if (frame == Patience) throw new TimeoutException($"It does not happen. The log:\n{LogText}");
            Step();
            Thread.Sleep(1);
        }
    }

    /// <summary>Closes the window.</summary>
    public void Quit()
    {
        TakeThread();
        var quitting = Engine.Application.Quit();
        StepUntil(() => quitting.IsCompleted);
    }

    /// <summary>Taps the middle of an element.</summary>
    public void Tap(string name) => Tap(Find(name)!.Position);

    public void Tap(Vector2 world)
    {
        var place = Engine.Renderer.MainCamera!.WorldToScreen(world);
        foreach (var kind in new[] { InputKind.Move, InputKind.Down, InputKind.Up }) Engine.Input.Report(new InputEvent(kind, place));
        Step(2);
    }

    public Node? Find(string name) => Engine.Root.FindActive(name);

    public void Dispose()
    {
        if (!Engine.Application.HasQuit) Quit();
        Engine.Dispose();
        Log.Written -= Write;
        if (_ownsFolder) Directory.Delete(Engine.Application.DataFolder, recursive: true);
    }

    /// <summary>The test runner puts a context of its own around each test, and waits for whatever is still under way in it.</summary>
    void TakeThread() => SynchronizationContext.SetSynchronizationContext(Engine.Tasks);

    void Write(LogLevel level, string line)
    {
        lock (_log) _log.Add($"{level}: {line}");
    }
}
