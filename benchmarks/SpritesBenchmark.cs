/*
 * Compares the engine with a plain Raylib loop at drawing 5000 moving sprites. Run builds the
 * scene once and calls Compare for two sizes. Compare runs both ways in every frame, so that both
 * meet the same state of the machine, and prints their medians and ratio. Both take their
 * positions from PlaceOf, which keeps the pictures alike.
 */
using System.Numerics;
using desktop;
using engine;
using engine.draw;
using engine.scene;
using Raylib_cs;

namespace bench;

/// <summary>Draws the same moving sprites with the engine and with a bare loop of the drawing library, in turns.</summary>
static class SpritesBenchmark
{
    const int Sprites = 5000, Warmup = 60, Frames = 240;

    public static void Run()
    {
        using var engine = new Engine();
        using var window = new Window(engine, Options.Parse(["--size", "1920x1080"]));
        new Node("Camera", engine.Root).Add<Camera>();
        var nodes = new Node[Sprites];
        for (int i = 0; i < Sprites; i++)
        {
            nodes[i] = new Node("Piece", engine.Root);
            nodes[i].Add(new WorldSprite { Sprite = Pieces.Sprites[i % Pieces.Count] });
        }
        // Uploading a texture needs the graphics context, so the window must already be open.
        var atlas = LoadAtlas();
        Compare(engine, nodes, atlas, Pieces.PieceSize);
        // Without pixels to fill, only the work per sprite remains.
        Compare(engine, nodes, atlas, 2);
    }

    static void Compare(Engine engine, Node[] nodes, Texture2D atlas, float size)
    {
        foreach (var node in nodes) node.Require<WorldSprite>().Size = new Vector2(size);
        Samples ours = new(), bare = new();
        for (int frame = 0; frame < Warmup + Frames; frame++)
        {
            int now = frame;
            // Warm-up frames go into samples that nobody reads.
            var (oursNow, bareNow) = frame < Warmup ? (new Samples(), new Samples()) : (ours, bare);
            oursNow.Time(() =>
            {
                // Moving the nodes is part of the timing, because DrawBare works out its positions
                // within its own.
                for (int i = 0; i < nodes.Length; i++) nodes[i].LocalPosition = PlaceOf(i, now);
                engine.Step();
                // Both ways swap inside their timing, so handing over the picture counts for both.
                Raylib.SwapScreenBuffer();
            });
            bareNow.Time(() => DrawBare(atlas, now, size));
        }
        Figures.Print($"{Sprites} sprites of {size} units, layer", ours.Median, "ms");
        Figures.Print($"{Sprites} sprites of {size} units, bare", bare.Median, "ms");
        Figures.Print("ratio", ours.Median / bare.Median, "", "at most 1.2");
    }

    static void DrawBare(Texture2D atlas, int frame, float size)
    {
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Raylib_cs.Color.Black);
        // Has to match Pieces.Draw, which has already multiplied the colors by their cover.
        Raylib.BeginBlendMode(BlendMode.AlphaPremultiply);
        for (int i = 0; i < Sprites; i++)
        {
            // Turns y around and moves the origin from the middle to the top left: on 1920x1080,
            // (-950, -530) becomes (10, 1070).
            var place = PlaceOf(i, frame) * new Vector2(1, -1) + Screen.Size / 2;
            Raylib.DrawTexturePro(atlas, new Rectangle(i % Pieces.Count * Pieces.PieceSize, 0, Pieces.PieceSize, Pieces.PieceSize),
                new Rectangle(place, size, size), new Vector2(size / 2), 0, Raylib_cs.Color.White);
        }
        Raylib.EndBlendMode();
        // Sends what is still in the batch, because the swap below does not do so.
        Rlgl.DrawRenderBatchActive();
        Raylib.SwapScreenBuffer();
    }

    static Vector2 PlaceOf(int index, int frame)
    {
        // Scatters without random numbers: index 100 lands at (850, 210). The frame adds 0 to 59
        // to x, then starts over.
        float x = index * 37 % 1900 - 950, y = index * 71 % 1060 - 530;
        return new Vector2(x + frame % 60, y);
    }

    /// <summary>Loads the atlas with smooth scaling, like the engine does.</summary>
    static unsafe Texture2D LoadAtlas()
    {
        // The pixels need to stay pinned only during the upload.
        fixed (byte* pixels = Pieces.Draw())
        {
            var texture = Raylib.LoadTextureFromImage(new Raylib_cs.Image
            {
                Data = pixels, Width = Pieces.Count * Pieces.PieceSize, Height = Pieces.PieceSize, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8,
            });
            // Must precede the trilinear filter, which blends between these smaller levels.
            Raylib.GenTextureMipmaps(ref texture);
            Raylib.SetTextureFilter(texture, TextureFilter.Trilinear);
            return texture;
        }
    }
}
