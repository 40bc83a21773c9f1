/*
 * Plays a nine-by-nine level in a small window and prints frame time, draw calls and allocations.
 * Run starts the engine and the game's controllers, then calls Open three times. Play steps the
 * last of these boards twice: the first pass only warms up and its result is dropped, the second
 * is reported.
 */
using core;
using desktop;
using engine;
using engine.scene;
using gallery.pages;
using match3.model;
using Raylib_cs;
using views.resources;

namespace bench;

/// <summary>A full board of nine by nine on which cascade follows cascade, as the rules and its own views play it.</summary>
static class BoardBenchmark
{
    const int Warmup = 300, Frames = 1800;

    public static void Run()
    {
        using var engine = new Engine();
        // Filling the pixels is not measured, and takes long where a processor has to do it.
        using var window = new Window(engine, Options.Parse(["--size", "320x180"]));
        CoreApplication.Start(engine, new BuiltContent("content"));
        engine.Step();
        BaseController.SystemController.ResourceManager.Initialize();
        BaseController.SystemController.CameraManager.MainCamera.HalfHeight = BoardPlayer.CameraSize;

        for (int opened = 1; opened <= 3; opened++) Open(engine, opened);
        Play(engine, window, Warmup);
        var (steps, allocations, calls) = Play(engine, window, Frames);
        Figures.Print("update and draw submission, median", steps.Median, "ms", "3");
        Figures.Print("99th percentile", steps.At(0.99), "ms", "8");
        Figures.Print("most draw calls", calls, "", "at most 60");
        Figures.Print("allocated a frame, median", allocations.Median, "bytes", "under 2048");
        Figures.Print("allocated a frame, mean", allocations.Mean, "bytes");
    }

    static void Open(Engine engine, int times)
    {
        // On the first opening there is nothing to find or destroy. The step comes before the
        // timing, so work left over from the old board is not charged to the new one.
        engine.Root.Find("Board")?.Destroy();
        engine.Step();
        var opening = new Samples();
        var player = new Node("Board", engine.Root).Add(new BoardPlayer { Rest = 0 });
        var level = ReadLevel();
        opening.Time(() => player.Start(level));
        Figures.Print($"opening it, time {times}", opening.Median, "ms");
    }

    static (Samples Steps, Samples Allocations, int Calls) Play(Engine engine, Window window, int frames)
    {
        var (steps, allocations, calls) = (new Samples(), new Samples(), 0);
        for (int frame = 0; frame < frames; frame++)
        {
            // Counts this thread only. The difference also holds the delegate for Time and now and
            // then a growing sample list, which shifts the mean but hardly the median.
            long allocated = GC.GetAllocatedBytesForCurrentThread();
            steps.Time(() => engine.Step());
            allocations.Add(GC.GetAllocatedBytesForCurrentThread() - allocated);
            calls = Math.Max(calls, window.DrawCalls);
            // Swapping after both readings keeps the wait for the screen out of the figures.
            Raylib.SwapScreenBuffer();
        }
        return (steps, allocations, calls);
    }

    static LevelData ReadLevel()
    {
        const int size = 9;
        string rows = string.Concat(Enumerable.Repeat($"  {string.Join(' ', Enumerable.Repeat('.', size))}\n", size));
        // The large numbers of moves and goals keep the level going through all 2100 frames.
        return LevelFile.Read(LevelText.Compile($"moves 1000\ncolors grvyb\ngoals r 100000\nboard\n{rows}").json, "bench");
    }
}
