/*
 * Lays out samples of sprite drawing in three rows, with a darkened strip below them. StartRow
 * sets a shared position, and Add places a node there and moves the position on, so the order of
 * calls in Build is the order on the page. The other methods add a node and give it one kind of
 * image, mask or mesh. The dark strip is placed by fixed coordinates instead.
 */
using System.Numerics;
using engine;
using engine.draw;
using engine.scene;
using spares.effects;

namespace gallery.pages;

/// <summary>All ways to show a sprite: layouts, styles, masks and holes.</summary>
static class DrawingPage
{
    /// <summary>
    /// The left edge of the next sample and the vertical centre of the current row. StartRow has to
    /// set them before a row's first Add.
    /// </summary>
    static float _left, _top;
    static Node _page = null!;

    public static void Build(Node page)
    {
        _page = page;
        // This row of nine samples ends at x = 952, close to the right edge of a page 1920 wide,
        // so another sample would not fit.
        StartRow(430);
        AddFrame(SpriteMode.Simple);
        AddFrame(SpriteMode.Sliced);
        AddFrame(SpriteMode.Tiled);
        AddFill(FillKind.Linear, FillOrigin.Left);
        AddFill(FillKind.Linear, FillOrigin.Top);
        AddFill(FillKind.Radial90, FillOrigin.BottomLeft);
        AddFill(FillKind.Radial180, FillOrigin.Bottom);
        AddFill(FillKind.Radial360, FillOrigin.Top);
        Add(200).Add(new Image { Color = Color.Parse("#3fb4f3"), LowerColor = Color.Parse("#9467ef") });

        StartRow(210);
        AddLook(("_EffectAmount", 1));
        AddLook(("_EffectAmount", 0.5f));
        AddLook(("_Highlight", 0.5f));
        AddLook(("_FlarePosition", 0.5f), ("_Width", 0.5f));
        AddLook(("_Additive", 0.5f));
        AddOutlined();

        StartRow(-20);
        AddRectMask(0);
        AddRectMask(20);
        AddSpriteMask(isVisibleOutside: false);
        AddSpriteMask(isVisibleOutside: true);
        AddMesh();
        Add(200).Add(new Letter());

        AddDarkScreen();
    }

    static void StartRow(float top) => (_left, _top) = (-900, top);

    static Node Add(float width, float height = 160)
    {
        // Nodes are placed by their centre, hence half the width: the first sample, 220 wide, sits
        // at x = -790, and the next one starts at -656.
        var node = new Node("Sample", _page) { Size = new Vector2(width, height), LocalPosition = new Vector2(_left + width / 2, _top) };
        _left += width + 24;
        return node;
    }

    static void AddFrame(SpriteMode mode) => Add(220).Add(new Image { Sprite = SampleSprites.Frame, Mode = mode });

    static void AddFill(FillKind kind, FillOrigin origin) =>
        Add(160).Add(new Image { Sprite = SampleSprites.Ball, Mode = SpriteMode.Filled, Fill = new SpriteFill(kind, origin, 0.7f, true) });

    static void AddLook(params (string Property, float Value)[] properties)
    {
        // A new material for each sample keeps its properties from showing on the others.
        var material = new Material("look");
        foreach (var (property, value) in properties) material.Set(property, value);
        Add(160).Add(new Image { Sprite = SampleSprites.Ball, Material = material });
    }

    static void AddOutlined()
    {
        var material = new Material("outlined");
        material.Set("_OutlineWidth", 8);
        material.Set("_OutlineColor", Color.Parse("#fffaf0"));
        Add(160).Add(new Image { Sprite = SampleSprites.Ball, Material = material, Alpha = 0.8f });
    }

    static void AddRectMask(float angle)
    {
        var mask = Add(200);
        mask.Angle = angle;
        mask.Add<RectMask>();
        // Larger than the mask of 200 by 160, so that there is something to cut off.
        new Node("Ball", mask) { Size = new Vector2(260) }.Add(new Image { Sprite = SampleSprites.Ball });
    }

    static void AddSpriteMask(bool isVisibleOutside)
    {
        var place = Add(200);
        // The mask's range is the sorting order of its own sprite alone. Different orders keep the
        // two samples from masking each other's sprites.
        int order = isVisibleOutside ? 20 : 10;
        var mask = new Node("Mask", place) { Angle = 15 };
        mask.Add(new WorldSprite { Sprite = SampleSprites.Ball });
        mask.Add(new SpriteMask { BackOrder = order, FrontOrder = order });
        var masked = new Node("Sprite", place);
        masked.Add(new WorldSprite { Sprite = SampleSprites.Frame, Mode = SpriteMode.Tiled, Size = new Vector2(200, 160), SortingOrder = order });
        masked.Add(new MaskedSprite { IsVisibleOutside = isVisibleOutside });
    }

    static void AddMesh()
    {
        var mesh = new Mesh();
        mesh.Positions.Add(Vector2.Zero);
        mesh.Colors.Add(Color.White);
        const int Points = 10;
        for (int i = 0; i < Points; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / Points);
            // Alternating radii of 85 and 40 turn ten points into a star with five tips.
            mesh.Positions.Add(new Vector2(sin, cos) * (i % 2 == 0 ? 85 : 40));
            mesh.Colors.Add(Color.Parse("#ffab2e"));
            // Vertex 0 is the centre, so ring points start at 1. The remainder closes the ring:
            // the last triangle, for i = 9, is 0, 10, 1.
            mesh.Triangles.AddRange([0, (ushort)(1 + i), (ushort)(1 + (i + 1) % Points)]);
        }
        Add(180).Add(new MeshView { Mesh = mesh });
    }

    static void AddDarkScreen()
    {
        var screen = new Node("Dark screen", _page) { Size = new Vector2(1920, 330), LocalPosition = new Vector2(0, -375) };
        for (int i = 0; i < 9; i++)
            new Node("Ball", screen) { Size = new Vector2(150), LocalPosition = new Vector2(-800 + 200 * i, 0) }.Add(new Image { Sprite = SampleSprites.Ball });
        var layer = new Node("Layer", screen) { Size = screen.Size };
        layer.Add(new Layer { SortingOrder = 1 });
        new Node("Shade", layer) { Size = layer.Size }.Add(new Image { Color = Color.Parse("#101f45cc") });
        // Lies over the third ball, at -800 + 200 * 2 = -400. The wide hole spans -80 to 480 and
        // so reaches across the balls at 0, 200 and 400.
        new Node("Round", layer) { Size = new Vector2(170), LocalPosition = new Vector2(-400, 0) }.Add(new SoftHole { Radius = 85 });
        new Node("Wide", layer) { Size = new Vector2(560, 150), LocalPosition = new Vector2(200, 0) }.Add(new SoftHole { Radius = 30, Softness = 50 });
    }
}
