using System.Diagnostics;
using core;
using engine;
using model.config;
using server;

namespace samples;

/// <summary>A game without a window, stepped frame by frame.</summary>
public abstract class SteppedGame : IDisposable
{
    /// <summary>Long enough for a busy machine.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromMinutes(2);

    /// <summary>Enough if the game has also run for this many frames, which is half an hour of play.</summary>
    static readonly (TimeSpan Time, int Frames) EarlyEnd = (TimeSpan.FromSeconds(20), 30 * 60 * 60);

    static readonly PerGame<SteppedGame?> Present = new(static () => null);

    /// <summary>The game of this thread until it is disposed.</summary>
    [ThreadStatic] static SteppedGame? _last;

    readonly GameRun _run = new();
    readonly List<string> _log = [];
    readonly bool _ownsFolder;

    /// <param name="folder">The data folder of an earlier run; null for an empty one.</param>
    /// <param name="arguments">The command line.</param>
    protected SteppedGame(string? folder, params string[] arguments)
    {
        // A test that fails in its constructor disposes nothing. The next tests on this thread must not fail, too.
        _last?.Engine.Dispose();
        _last = this;
        Engine = new Engine();
        TakeThread();
        Present.Value = this;
        ServerExchange.Slowness = 10;
        Log.Written += Write;
        _ownsFolder = folder == null;
        Engine.Application.DataFolder = folder ?? Directory.CreateTempSubdirectory("quillmere").FullName;
        Engine.Application.KeyFolder = Path.Combine(Engine.Application.DataFolder, "keys");
        Engine.Application.Arguments = arguments;
        Engine.Preferences = new Preferences(Path.Combine(Engine.Application.DataFolder, "preferences.json"));
    }

    public Engine Engine
    {
        get
        {
            UseGameContext();
            return field;
        }
    }

    public static ISystemController System
    {
        get
        {
            UseGameContext();
            return BaseController.SystemController;
        }
    }

    /// <summary>All lines of the log since the game was started.</summary>
    public string LogText => string.Join('\n', LogLines);

    public string[] LogLines
    {
        get
        {
            lock (_log) return [.. _log];
        }
    }

    /// <summary>Whether a line of the log contains the text. Unlike <see cref="LogText"/>, cheap enough for every frame.</summary>
    public bool HasLogged(string text)
    {
        lock (_log) return _log.Exists(line => line.Contains(text, StringComparison.Ordinal));
    }

    public void Step(int frames = 1)
    {
        TakeThread();
        for (int i = 0; i < frames; i++) Engine.Step();
    }

    /// <summary>Steps the game until the condition is met. For anything that also depends on other threads or the disk.</summary>
    public void StepUntil(Func<bool> condition)
    {
        var start = Stopwatch.StartNew();
        try
        {
            for (int frames = 0; !condition(); frames++)
            {
                if (start.Elapsed > (frames < EarlyEnd.Frames ? Patience : EarlyEnd.Time)) throw new TimeoutException($"The condition was not met. The log:\n{LogText}");
                Step();
                Thread.Yield();
            }
        }
        catch
        {
            // Otherwise the test runner would wait for the next frame of a game that no one steps any more.
            SynchronizationContext.SetSynchronizationContext(null);
            throw;
        }
    }

    /// <summary>Waits for other threads or the disk without stepping the game.</summary>
    public void StandUntil(Func<bool> condition)
    {
        TakeThread();
        while (!condition()) Engine.StepPaused();
    }

    /// <summary>Closes the window.</summary>
    public void Quit()
    {
        TakeThread();
        var quitting = Engine.Application.Quit();
        StepUntil(() => quitting.IsCompleted);
    }

    public void Dispose()
    {
        TakeThread();
        if (!Engine.Application.HasQuit) Quit();
        Engine.Dispose();
        _last = null;
        Log.Written -= Write;
        if (_ownsFolder) Directory.Delete(Engine.Application.DataFolder, recursive: true);
    }

    /// <summary>Replaces the context that the test runner sets for each test and each disposal.</summary>
    void TakeThread()
    {
        _run.Enter();
        SynchronizationContext.SetSynchronizationContext(Engine.Tasks);
    }

    /// <summary>
    /// After each test, the test runner waits for all work that has begun in its own context. The game's work would need more frames for that, and no one
    /// steps the game any more. So it must begin in the game's context, even before the test steps the game.
    /// </summary>
    static void UseGameContext()
    {
        if (Engine.IsMainThread) SynchronizationContext.SetSynchronizationContext(Engine.Current.Tasks);
    }

    void Write(LogLine line)
    {
        if (Present.Value != this) return;
        lock (_log) _log.Add($"{line.Level}: {line.Source} {line.Text}");
    }
}
