/*
 * Measures three scenes of the game with one shared loop. RunLevel, RunWorld and RunBoard each
 * hand Run an action that opens their scene. Run creates engine and window, calls the action,
 * steps through a warm-up and then samples 1200 frames. Where loading takes several frames, the
 * action itself steps the engine until the scene is there, so loading stays out of the figures.
 */
using System.Diagnostics;
using System.Numerics;
using core;
using desktop;
using engine;
using engine.scene;
using engine.ui.controls;
using leaderboards;
using match3.control;
using match3.model;
using model.user;
using popups;
using Raylib_cs;
using samples;
using world;

namespace bench;

/// <summary>Measures the game's own work for a frame, up to the moment when the picture is handed over.</summary>
static class FrameBenchmark
{
    const int Warmup = 300, Frames = 1200;

    /// <summary>Small, because painting is not measured, and is slow without a graphics card.</summary>
    const string WindowSize = "480x270";

    /// <summary>Measures a full board of nine by nine, on which a bot causes one cascade after another, with effects, panels and background.</summary>
    public static void RunLevel() => Run(static engine =>
    {
        new Node("Bot", engine.Root).Add(new LevelBot { Rest = 0, IsTireless = true });
        LevelBot.Open(engine, new BuiltContent("content"), GetLevel());
        while (!IsPlaying) Step(engine);
    });

    /// <summary>Measures a finished place of the town while all its buildings appear again.</summary>
    public static void RunWorld() => Run(static engine =>
    {
        OpenWorld(engine);
        // Starts before the warm-up in Run, so the first 300 steps of the animation are not
        // measured.
        World!.ProcessFinalAnimation(World.ActiveTerritory.CurrentTerritoryModel, null, null);
    });

    /// <summary>Measures a scrolling leaderboard with thousands of players.</summary>
    public static void RunBoard() => Run(static engine =>
    {
        var board = OpenWorld(engine).Templates.Create("Leaderboard", engine.Root.Find("MainCanvas"))!;
        // Scores fall from 5000 to 1, so the players arrive already in order. Only number 2500 has
        // God set.
        board.Require<LeaderboardComponent>().Show(Enumerable.Range(0, 5000).Select(static i => new LeaderboardPlayer
        {
            PlayerName = $"Player {i}", PlayerIcon = "profile_avatar_Fox", Score = 5000 - i, God = i == 2500,
        }));
        var list = board.GetBelow<ListView>()!;
        // Sets the velocity again after updates, so that scrolling does not die down, and turns it
        // around every 300 frames: 6000 in frames 0 to 299, -6000 in 300 to 599.
        engine.AfterUpdates += () => list.Velocity = new Vector2(0, engine.Clock.Frame / 300 % 2 == 0 ? 6000 : -6000);
    });

    static BuiltContent OpenWorld(Engine engine)
    {
        var content = new BuiltContent("content");
        string folder = Directory.CreateTempSubdirectory("quillmere-bench").FullName;
        // The saved state and the accepted policy must be in place before Start, so that the game
        // opens with them.
        File.WriteAllText(Path.Combine(folder, "qm_state.json"), """{ "MaxCompletedMatch3Level": 1 }""");
        engine.Application.DataFolder = folder;
        // The game uses the folder until it quits, so deleting it is left to a hook of the engine.
        engine.Application.BeforeQuit(() => Task.Run(() => Directory.Delete(folder, recursive: true)));
        engine.Preferences.Set(AcceptPolicysWindowController.AcceptPolicy, "Accept");
        // Windows that open automatically would be measured, too.
        ActionSystemController.ActionsEnabled = false;
        // The loop below waits for two things: the world's controller must exist, and the loading
        // screen must be gone.
        CoreApplication.Start(engine, content).Play();
        while (World == null || BaseController.SystemController.LoaderController.IsShowed) Step(engine);
        return content;
    }

    /// <summary>
    /// Null while the controllers or the world are not there yet. RunWorld may use it without a
    /// check only because OpenWorld has waited for it.
    /// </summary>
    static WorldController? World => BaseController.SystemController?.ViewManager.GetSceneController<WorldController>();

    static void Run(Action<Engine> open)
    {
        using var engine = new Engine();
        using var window = new Window(engine, Options.Parse(["--size", WindowSize]));
        open(engine);
        for (int i = 0; i < Warmup; i++) Step(engine);

        var (times, allocations) = (new Samples(), new Samples());
        int calls = 0;
        for (int i = 0; i < Frames; i++)
        {
            // Allocations on other threads are not counted.
            long allocated = GC.GetAllocatedBytesForCurrentThread();
            times.Time(() => engine.Step());
            allocations.Add(GC.GetAllocatedBytesForCurrentThread() - allocated);
            calls = Math.Max(calls, window.DrawCalls);
            Raylib.SwapScreenBuffer();
        }
        Figures.Print("update and draw submission, median", times.Median, "ms", "3");
        Figures.Print("99th percentile", times.At(0.99), "ms", "8");
        Figures.Print("most draw calls", calls, "", "at most 60");
        Figures.Print("allocated per frame, median", allocations.Median, "bytes", "under 2048");
        Figures.Print("allocated per frame, mean", allocations.Mean, "bytes", "");
        // Covers the whole process, so the benchmark's own data is included.
        Figures.Print("resident memory", Process.GetCurrentProcess().WorkingSet64 / 1e6, "MB", "under 350");
    }

    /// <summary>
    /// While a controller is missing the left side is null, which does not equal PLAY, so the
    /// waiting loop goes on instead of failing.
    /// </summary>
    static bool IsPlaying =>
        BaseController.SystemController?.ViewManager.GetSceneController<GameFieldComponentController>()?.LogicController.Status == GameStatus.PLAY;

    /// <summary>
    /// For opening and warm-up only: the measured loop swaps by itself, outside the timing.
    /// </summary>
    static void Step(Engine engine)
    {
        engine.Step();
        Raylib.SwapScreenBuffer();
    }

    static string GetLevel()
    {
        const int size = 9;
        string rows = string.Concat(Enumerable.Repeat($"  {string.Join(' ', Enumerable.Repeat('.', size))}\n", size));
        return LevelText.Compile($"moves 1000\ncolors grvyb\ngoals r 100000\nboard\n{rows}").json;
    }
}
