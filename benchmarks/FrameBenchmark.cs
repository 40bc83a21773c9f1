using desktop;
using engine;
using engine.draw;
using engine.scene;
using Raylib_cs;

namespace bench;

/// <summary>What one frame of a full scene costs: the game's own work up to the moment the picture is handed over.</summary>
static class FrameBenchmark
{
    const int Warmup = 120, Frames = 900;

    public static void Run()
    {
        using var engine = new Engine();
        // Filling the pixels is not measured, and takes long where a processor has to do it.
        using var window = new Window(engine, Options.Parse(["--size", "320x180"]));
        new Node("Camera", engine.Root).Add<Camera>();
        StandInScene.Build(new Node("Scene", engine.Root));

        var steps = new Samples();
        long allocated = 0;
        for (int frame = 0; frame < Warmup + Frames; frame++)
        {
            if (frame == Warmup)
            {
                steps = new Samples();
                allocated = GC.GetAllocatedBytesForCurrentThread();
            }
            steps.Time(static () => Engine.Current.Step());
            Raylib.SwapScreenBuffer();
        }
        allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
        Figures.Print("update and draw submission, median", steps.Median, "ms", "3");
        Figures.Print("99th percentile", steps.At(0.99), "ms", "8");
        Figures.Print("draw calls", window.DrawCalls, "", "at most 60");
        Figures.Print("allocated a frame", allocated / (double)Frames, "bytes", "under 2048");
    }
}
