/*
 * Steps an engine that holds ten endless fountains of 300 particles each, and prints the median
 * step twice. The first figure is for updates alone; for the second, Run adds a camera and
 * NoScreen, which takes the draw lists and drops them. Fountain also serves StandInScene.
 */
using engine;
using engine.draw;
using engine.particles;
using engine.scene;

namespace bench;

/// <summary>Measures flying particles without a window: moving them, and writing them into the picture.</summary>
static class EffectsBenchmark
{
    const int Particles = 3000, Systems = 10, Warmup = 300, Frames = 900;

    public static void Run()
    {
        using var engine = new Engine();
        for (int i = 0; i < Systems; i++) new Node("Effect", engine.Root).Add(Fountain(Particles / Systems));
        Figures.Print($"{Particles} particles, update", Measure(engine), "ms", "well under 1");
        // The camera and the graphics must come after the first Measure, or its figure would
        // include drawing.
        new Node("Camera", engine.Root).Add<Camera>();
        engine.Renderer.Graphics = new NoScreen();
        Figures.Print("with drawing, but without a device", Measure(engine), "ms");
    }

    /// <summary>Creates an endless fountain with <paramref name="count"/> particles in the air that use all common settings.</summary>
    public static ParticleSystem Fountain(int count) => new()
    {
        Sprites = Pieces.Sprites, Rate = count, Life = new(0.8f, 1.2f), Loops = true, Prewarm = true, InWorld = true,
        Speed = new(100, 600), Drag = 1, Gravity = 300, StartSize = new(20, 60), Spin = new(-90, 90), SortingOrder = 10,
        SizeOverLife = new(new(0, 0), new(0.2f, 1), new(1, 0)), ColorOverLife = new(new(0, Color.White), new(1, new Color(1, 0.6f, 0.2f, 0))),
    };

    static double Measure(Engine engine)
    {
        var steps = new Samples();
        for (int frame = 0; frame < Warmup + Frames; frame++)
        {
            // Replacing the samples at frame 300 discards the warm-up and leaves 900 values.
            if (frame == Warmup) steps = new Samples();
            steps.Time(() => engine.Step());
        }
        return steps.Median;
    }

    sealed class NoScreen : IGraphics
    {
        public void Draw(DrawList list) { }
        public byte[] Read(RenderTexture picture) => [];
    }
}
