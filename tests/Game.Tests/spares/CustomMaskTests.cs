/*
 * Draws a child under a CustomMask into a DrawnFrame and compares the visible corners with the
 * mask enabled and disabled. The child is larger than the mask, so the bounds show whether it was
 * cut.
 */
using System.Numerics;
using engine;
using engine.draw;
using engine.scene;
using spares.effects;
using tests.draw;

namespace tests.spares;

public sealed class CustomMaskTests
{
    [Fact]
    public void Children_are_drawn_through_the_picture_which_only_shows_without_the_mask()
    {
        using var frame = new DrawnFrame();
        var shape = new Texture("shape", 10, 10, static () => new byte[400]);
        // Forty units around x = 100 reach from 80 to 120, while the child reaches from 50 to 150.
        var node = new Node("mask", frame.Engine.Root) { Size = new Vector2(40), LocalPosition = new Vector2(100, 0) };
        node.Add<Image>().Sprite = new Sprite { Name = "shape", Texture = shape, Size = new(10), Covered = new(0, 0, 10, 10), Pixels = new(0, 0, 10, 10) };
        var mask = node.Add<CustomMask>();
        frame.Add("child", node);

        var visible = Draw();
        Assert.Equal(new Rect(80, -20, 40, 40), GetBounds(visible));
        // The low byte 'c' marks corners of the child; the white picture would have 255. Slots
        // count from one, so slot 1 means texture 0.
        Assert.All(visible, corner => Assert.Equal(('c', shape), ((char)(corner.Color & 255), frame.List.GetBatch(0).Textures[(corner.MaskSlot & 0x7f) - 1])));

        mask.Enabled = false;
        visible = Draw();
        Assert.Equal(new Rect(50, -50, 100, 100), GetBounds(visible));
        Assert.Contains(visible, static corner => corner.Color == Color.White.Pack());

        Vertex[] Draw()
        {
            frame.Engine.Step();
            // Corners with colour zero are invisible and would widen the bounds.
            return [.. frame.List.Vertices.ToArray().Where(static corner => corner.Color != 0)];
        }
    }

    static Rect GetBounds(Vertex[] corners) => Rect.Around([.. corners.Select(static corner => Vector2.Round(corner.Position))]);
}
