using System.Diagnostics;
using core;
using desktop;
using engine;
using engine.scene;
using gallery;
using match3.control;
using match3.model;
using Raylib_cs;
using views.resources;

namespace bench;

/// <summary>
/// What a frame of a level costs: a full board of nine by nine, on which a bot lets one cascade follow the other, with its
/// effects, panels and background. Counted is the game's own work up to the moment the picture is handed over.
/// </summary>
static class FrameBenchmark
{
    const int Warmup = 300, Frames = 1200;

    /// <summary>Small, because only the way to the picture is measured; a machine without a graphics card paints for a long time.</summary>
    const string WindowSize = "480x270";

    public static void Run()
    {
        using var engine = new Engine();
        using var window = new Window(engine, Options.Parse(["--size", WindowSize]));
        new Node("Bot", engine.Root).Add(new LevelBot { Rest = 0, IsTireless = true });
        LevelBot.Open(engine, new BuiltContent("content"), GetLevel());
        while (!IsPlaying) Step(engine);
        for (int i = 0; i < Warmup; i++) Step(engine);

        var (times, allocations) = (new Samples(), new Samples());
        int calls = 0;
        for (int i = 0; i < Frames; i++)
        {
            long allocated = GC.GetAllocatedBytesForCurrentThread();
            times.Time(() => engine.Step());
            allocations.Add(GC.GetAllocatedBytesForCurrentThread() - allocated);
            calls = Math.Max(calls, window.DrawCalls);
            Raylib.SwapScreenBuffer();
        }
        Figures.Print("update and draw submission, median", times.Median, "ms", "3");
        Figures.Print("99th percentile", times.At(0.99), "ms", "8");
        Figures.Print("most draw calls", calls, "", "at most 60");
        Figures.Print("allocated a frame, median", allocations.Median, "bytes", "under 2048");
        Figures.Print("allocated a frame, mean", allocations.Mean, "bytes", "");
        Figures.Print("resident memory", Process.GetCurrentProcess().WorkingSet64 / 1e6, "MB", "under 400");
    }

    static bool IsPlaying => BaseController.SystemController?.ViewManager.GetSceneController<GameFieldComponentController>()?.LogicController.Status == GameStatus.PLAY;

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
