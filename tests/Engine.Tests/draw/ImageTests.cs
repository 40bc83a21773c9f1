/*
 * Draws a single image in a frame and compares its corners with positions and atlas coordinates
 * worked out by hand. Draw lets a test set up the image, runs one step and returns the corners,
 * four for a quad, starting at the lower left and going clockwise. GetArea and Covers then tell
 * how much is drawn and whether a point lies in it. The tests on materials use a DrawnFrame
 * directly, because they need several images or steps.
 */
using System.Numerics;
using engine.draw;
using engine.scene;

namespace tests.draw;

public class ImageTests
{
    /// <summary>40 x 20 units, of which the empty left quarter is trimmed; 30 x 20 pixels at (50, 60) of the atlas.</summary>
    static readonly Sprite Trimmed = new()
    {
        Name = "trimmed", Texture = DrawnFrame.Atlas, Size = new(40, 20), Covered = new(10, 0, 30, 20), Pixels = new(50, 60, 30, 20),
    };

    static readonly Sprite Framed = new()
    {
        Name = "framed", Texture = DrawnFrame.Atlas, Size = new(40, 40), Covered = new(0, 0, 40, 40), Pixels = new(0, 0, 40, 40),
        Border = new Vector4(10, 10, 10, 10),
    };

    [Fact]
    public void Empty_margins_stay_empty()
    {
        var corners = Draw(image => image.Sprite = Trimmed, new Vector2(80, 40));
        // The image is twice as large as the sprite, so the empty 10 units become 20 and the
        // picture begins at -40 + 20.
        Assert.Equal(new Vector2(-20, -20), corners[0].Position);
        Assert.Equal(new Vector2(40, 20), corners[2].Position);
        // The atlas is 100 pixels wide and high. The lower edge is at 60 + 20 = 80 pixels, the
        // upper one at 60.
        Assert.Equal(new Vector2(0.5f, 0.8f), corners[0].Uv);
        Assert.Equal(new Vector2(0.8f, 0.6f), corners[2].Uv);
    }

    [Fact]
    public void A_background_covers_its_whole_element_and_keeps_its_proportions()
    {
        var corners = Draw(image => (image.Sprite, image.Covers) = (Framed, true), new Vector2(100, 60));
        // The square sprite needs a scale of 100 / 40 = 2.5 to fill the width, so it becomes 100
        // high and extends beyond the element's 60.
        Assert.Equal((new Vector2(-50, -50), new Vector2(50, 50)), (corners[0].Position, corners[2].Position));
    }

    [Theory]
    [InlineData(SpriteMode.Simple, 100, 60, 1)]
    [InlineData(SpriteMode.Sliced, 100, 60, 9)]
    [InlineData(SpriteMode.Sliced, 10, 60, 6)]
    [InlineData(SpriteMode.Tiled, 100, 60, 4 + 2 * 4 + 2 * 2 + 8)]
    public void Modes_cover_the_whole_rectangle_once(SpriteMode mode, float width, float height, int quads)
    {
        // A width of 10 has no room for both borders of 10, so the middle column is dropped and
        // two columns of three remain. Tiled fills the 80 x 40 centre with 4 x 2 tiles of 20, and
        // adds four corners, four tiles along the top and bottom edges and two along the sides.
        var corners = Draw(image => (image.Sprite, image.Mode) = (Framed, mode), new Vector2(width, height));
        Assert.Equal(quads * 4, corners.Length);
        Assert.Equal(width * height, GetArea(corners), 0.1f);
    }

    [Fact]
    public void Sliced_borders_keep_their_width()
    {
        var corners = Draw(image => (image.Sprite, image.Mode) = (Framed, SpriteMode.Sliced), new Vector2(100, 60));
        // The first quad is the lower left corner piece, which stays 10 x 10. Its upper edge lies
        // 10 pixels above the sprite's lower edge: (40 - 10) / 100.
        Assert.Equal(new Vector2(-40, -20), corners[2].Position);
        Assert.Equal(new Vector2(0.1f, 0.3f), corners[2].Uv);
    }

    [Theory]
    [InlineData(SpriteMode.Simple, -5 * 2, -8 * 1.5f)]
    [InlineData(SpriteMode.Sliced, -5, -8)]
    public void Shadows_extend_beyond_the_rectangle(SpriteMode mode, float left, float below)
    {
        var shadowed = new Sprite
        {
            Name = "shadowed", Texture = DrawnFrame.Atlas, Size = new(40, 40), Covered = new(-5, -8, 50, 48),
            Pixels = new(0, 0, 50, 48), Border = new Vector4(10),
        };
        var corners = Draw(image => (image.Sprite, image.Mode) = (shadowed, mode), new Vector2(80, 60));
        // Simple scales the overhang of 5 and 8 with the picture, by 80 / 40 = 2 and 60 / 40 =
        // 1.5, whereas Sliced leaves it as it is.
        Assert.Equal(new Vector2(-40 + left, -30 + below), corners[0].Position);
        Assert.Equal(new Vector2(0, 0.48f), corners[0].Uv);
        // The second corner from the end is the upper right one of the last quad. The picture
        // sticks out equally on the left and right, but not at the top.
        Assert.Equal(new Vector2(40 - left, 30), corners[^2].Position);
    }

    /// <summary>
    /// Kind, origin, clockwise and amount, then a point that must be shown and one that must be
    /// hidden. A quarter from the right covers x from 25 to 50, so 45 is shown and 20 is not.
    /// </summary>
    public static TheoryData<FillKind, FillOrigin, bool, float, Vector2, Vector2> Fills => new()
    {
        { FillKind.Linear, FillOrigin.Right, true, 0.25f, new(45, 0), new(20, 0) },
        { FillKind.Linear, FillOrigin.Top, true, 0.25f, new(0, 28), new(0, 10) },
        { FillKind.Radial360, FillOrigin.Top, true, 0.25f, new(40, 20), new(-40, 20) },
        { FillKind.Radial360, FillOrigin.Top, false, 0.25f, new(-40, 20), new(40, 20) },
        { FillKind.Radial180, FillOrigin.Bottom, true, 0.5f, new(-40, 20), new(40, 20) },
        { FillKind.Radial90, FillOrigin.BottomLeft, true, 0.5f, new(-40, 20), new(40, -20) },
        { FillKind.Radial90, FillOrigin.TopRight, false, 0.5f, new(-45, 25), new(40, -28) },
    };

    [Theory, MemberData(nameof(Fills))]
    public void A_filled_image_shows_its_share_from_its_origin(FillKind kind, FillOrigin origin, bool clockwise, float amount, Vector2 shown, Vector2 hidden)
    {
        var corners = Draw(image => (image.Mode, image.Fill) = (SpriteMode.Filled, new SpriteFill(kind, origin, amount, clockwise)),
            new Vector2(100, 60));
        // The share is one of area, for radial fills as well, although the rectangle is not
        // square.
        Assert.Equal(100 * 60 * amount, GetArea(corners), 0.1f);
        Assert.True(Covers(corners, shown), "shown");
        Assert.False(Covers(corners, hidden), "hidden");
    }

    [Fact]
    public void Materials_of_the_common_shader_are_stored_in_the_corners()
    {
        using var frame = new DrawnFrame();
        var grey = new Material("grey");
        grey.Set("_EffectAmount", 1);
        var shiny = new Material("shine");
        shiny.Set("_FlarePosition", 0.5f);
        shiny.Set("_Angle", 90);
        foreach (var material in new[] { null, grey, shiny })
            new Node("Image", frame.Engine.Root) { Size = new Vector2(100) }.Add(new Image { Material = material });
        frame.Engine.Step();
        Assert.Equal(1, frame.List.BatchCount);
        var corners = frame.List.Vertices;
        // Each image has four corners, so 0, 4 and 8 are the first ones of the three images.
        // Storing the effects there lets all three share one batch.
        Assert.Equal((0, 255, 0), (corners[0].Grey, corners[4].Grey, corners[8].Grey));
        Assert.Equal((0u, uint.MaxValue), (corners[0].Shine, corners[8].Shine));
        Assert.Equal(-10, corners[8].Effect.X, 0.01f);
        Assert.Equal(10, corners[10].Effect.X, 0.01f);

        grey.Set("_EffectAmount", 0);
        // The image itself is untouched; the changed value of its material must be read again in
        // the next frame.
        frame.Engine.Step();
        Assert.Equal(0, frame.List.Vertices[4].Grey);
    }

    [Fact]
    public void A_separate_material_is_shared_neither_with_the_original_nor_with_copies()
    {
        using var frame = new DrawnFrame();
        var shared = new Material("grey");
        var image = new Node("Image", frame.Engine.Root).Add(new Image { Material = shared });
        image.OwnMaterial.Set("_EffectAmount", 1);
        Assert.Same(image.Material, image.OwnMaterial);
        // The image already has its own material when it is cloned, so the copy must separate from
        // that one too.
        var copy = image.Node.Clone(frame.Engine.Root).Require<Image>();
        copy.OwnMaterial.Set("_EffectAmount", 0.5f);
        Assert.Equal((0, 1, 0.5f), (shared.GetFloat("_EffectAmount"), image.Material!.GetFloat("_EffectAmount"), copy.Material!.GetFloat("_EffectAmount")));
    }

    static Vertex[] Draw(Action<Image> set, Vector2 size)
    {
        using var frame = new DrawnFrame();
        var image = new Node("Image", frame.Engine.Root) { Size = size }.Add<Image>();
        set(image);
        frame.Engine.Step();
        // The corners are copied out before the frame and its engine are disposed.
        return frame.List.Vertices.ToArray();
    }

    /// <summary>
    /// Half the cross product of the diagonals is the area of a quad. For 100 x 60 they are (100,
    /// 60) and (100, -60), which gives 12000 / 2 = 6000. A quad with two equal corners counts
    /// correctly as a triangle.
    /// </summary>
    static float GetArea(Vertex[] corners)
    {
        float area = 0;
        for (int i = 0; i + 4 <= corners.Length; i += 4)
            area += MathF.Abs(Cross(corners[i + 2].Position - corners[i].Position, corners[i + 3].Position - corners[i + 1].Position)) / 2;
        return area;
    }

    static bool Covers(Vertex[] corners, Vector2 point)
    {
        for (int i = 0; i + 4 <= corners.Length; i += 4)
        {
            bool left = false, right = false;
            for (int j = 0; j < 4; j++)
            {
                Vector2 a = corners[i + j].Position, b = corners[i + (j + 1) % 4].Position;
                float side = Cross(b - a, point - a);
                left |= side > 0;
                right |= side < 0;
            }
            // A point inside is on the same side of all edges. Edges of no length set neither
            // flag, so triangles work, and a quad without any area covers nothing.
            if (left != right) return true;
        }
        return false;
    }

    static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}
