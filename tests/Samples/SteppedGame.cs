using System.Diagnostics;
using core;
using engine;
using model.config;

namespace samples;

/// <summary>A game without a window, stepped frame by frame.</summary>
public abstract class SteppedGame : IDisposable
{
    /// <summary>Long enough for a busy machine.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromMinutes(2);

    static readonly PerGame<SteppedGame?> Present = new(static () => null);

    /// <summary>Number of threads in the pool. Each running test uses one, and servers and disks need others for their answers.</summary>
    const int Threads = 64;

    readonly GameRun _run = new();
    readonly List<string> _log = [];
    readonly bool _ownsFolder;

    static SteppedGame() => ThreadPool.SetMinThreads(Threads, Threads);

    /// <param name="folder">The data folder of an earlier run; null for an empty one.</param>
    /// <param name="arguments">The command line.</param>
    protected SteppedGame(string? folder, params string[] arguments)
    {
        TakeThread();
        Present.Value = this;
        Log.Written += Write;
        _ownsFolder = folder == null;
        Engine.Application.DataFolder = folder ?? Directory.CreateTempSubdirectory("quillmere").FullName;
        Engine.Application.KeyFolder = Path.Combine(Engine.Application.DataFolder, "keys");
        Engine.Application.Arguments = arguments;
        Engine.Preferences = new Preferences(Path.Combine(Engine.Application.DataFolder, "preferences.json"));
    }

    public Engine Engine { get; } = new();

    public static ISystemController System => BaseController.SystemController;

    /// <summary>All lines of the log since the game was started.</summary>
    public string LogText => string.Join('\n', LogLines);

    public string[] LogLines
    {
        get
        {
            lock (_log) return [.. _log];
        }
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
        while (!condition())
        {
            if (start.Elapsed > Patience) throw new TimeoutException($"It does not happen. The log:\n{LogText}");
            Step();
            Thread.Yield();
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
        Log.Written -= Write;
        if (_ownsFolder) Directory.Delete(Engine.Application.DataFolder, recursive: true);
    }

    /// <summary>Replaces the context that the test runner sets for each test and each disposal.</summary>
    void TakeThread()
    {
        _run.Enter();
        SynchronizationContext.SetSynchronizationContext(Engine.Tasks);
    }

    void Write(LogLine line)
    {
        if (Present.Value != this) return;
        lock (_log) _log.Add($"{line.Level}: {line.Source} {line.Text}");
    }
}
