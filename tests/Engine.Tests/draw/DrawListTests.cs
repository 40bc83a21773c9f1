/*
 * Feeds squares into a draw list and inspects the batches, passes, corners and indices that
 * result. The state of the list, meaning Place, Material and Clip, applies to the quads added
 * after it is set, so tests change it between squares. Clips are built by Begin, with an outer
 * clip or null, followed by Cut with a rectangle or with another list as a mask. GetBounds and
 * GetArea measure what is left after cutting.
 */
using System.Numerics;
using engine;
using engine.draw;

namespace tests.draw;

public class DrawListTests
{
    static readonly Matrix3x2 Straight = Matrix3x2.Identity;
    static readonly Texture Shape = new("shape", 10, 10, static () => new byte[400]);
    readonly DrawList _list = new();

    public DrawListTests() => _list.Begin(new Rect(-960, -540, 1920, 1080));

    [Fact]
    public void Neighbours_share_a_draw_call_until_textures_or_material_do_not_fit()
    {
        var textures = Enumerable.Range(0, Batch.MaxTextures + 1).Select(i => new Texture($"page {i}", 1, 1, static () => new byte[4])).ToArray();
        // Repeated rounds use the same textures, which keep their places in the batch. Only one
        // texture more than MaxTextures forces a second batch.
        for (int round = 0; round < 3; round++)
            foreach (var texture in textures[..^1]) AddSquare(10, texture);
        Assert.Equal(1, _list.BatchCount);
        AddSquare(10, textures[^1]);
        Assert.Equal(2, _list.BatchCount);
        // Another material with the common shader does not interrupt the batch, but another shader
        // does.
        _list.Material = new Material("gold", Material.Common);
        AddSquare(10, textures[^1]);
        Assert.Equal(2, _list.BatchCount);
        _list.Material = new Material("burn", "dissolve");
        AddSquare(10, textures[^1]);
        AddSquare(10, textures[^1]);
        Assert.Equal(3, _list.BatchCount);
        // Both squares with the new shader share the third batch: two quads of six indices.
        Assert.Equal(12, _list.GetBatch(2).IndexCount);
    }

    [Fact]
    public void Too_many_corners_for_one_draw_call_are_divided()
    {
        var corners = new Vertex[70000];
        // The colour serves as a serial number, by which lost or reordered corners are noticed.
        for (int i = 0; i < corners.Length; i++) corners[i].Color = (uint)i;
        AddSquare(10);
        _list.AddQuads(corners, DrawnFrame.Atlas);
        // 70000 corners are 17500 quads, which take 105000 indices, and the first square takes
        // six. Indices have 16 bits, so one base vertex cannot reach all corners.
        Assert.Equal(105006, _list.Indices.Length);
        uint next = 0;
        for (int b = 0; b < _list.BatchCount; b++)
        {
            var batch = _list.GetBatch(b);
            for (int i = 0; i < batch.IndexCount; i += 6)
            {
                // Every sixth index is the first corner of a quad. Indices count from the batch's
                // base vertex, which must be added to find the corner.
                int corner = batch.BaseVertex + _list.Indices[batch.FirstIndex + i];
                // The first four corners belong to the square that was added before the numbered
                // ones.
                if (corner < 4) continue;
                Assert.Equal(next, _list.Vertices[corner].Color);
                next += 4;
            }
        }
        Assert.Equal(70000u, next);
    }

    [Fact]
    public void Clipping_rectangles_cut_positions_and_texture_coordinates()
    {
        _list.Clip = CutTo(new Rect(0, -1000, 1000, 2000), Straight);
        AddSquare(100);
        // This square reaches from -110 to -10, entirely outside the rectangle, and must leave
        // nothing behind that would widen the bounds.
        AddSquare(100, place: Matrix3x2.CreateTranslation(-60, 0));
        Assert.Equal(new Rect(0, -50, 50, 100), GetBounds());
        foreach (var corner in _list.Vertices) Assert.InRange(corner.Uv.X, 0.5f, 1);
    }

    [Fact]
    public void Nested_rectangles_intersect_even_when_rotated()
    {
        var outer = CutTo(new Rect(-50, -50, 100, 100), Matrix3x2.CreateRotation(MathF.PI / 4));
        var inner = new Clip();
        inner.Begin(outer);
        inner.Cut(new Rect(0, 0, 500, 500), Straight);
        _list.Clip = inner;
        AddSquare(1000);
        // The rotated square is a diamond whose tips are 70.7 from the centre. The inner rectangle
        // leaves its upper right quarter, a triangle with two sides of 70.7 and an area of about
        // 2500.
        Assert.Equal(70.7f * 70.7f / 2, GetArea(), 0.01 * 2500);
    }

    [Theory]
    [InlineData(false, 100 * 100)]
    [InlineData(true, 200 * 200)]
    public void Pictures_mask_by_their_opacity(bool inverted, float area)
    {
        _list.Clip = CutTo(DrawShape(100), inverted);
        AddSquare(200);
        // A normal mask cuts the square of 200 down to the shape's 100 x 100. An inverted one
        // keeps the full area, though only one quad carries the mask.
        Assert.Equal(area, GetArea(), 1f);
        Assert.Equal(1, _list.BatchCount);
        var masked = _list.Vertices.ToArray().Where(static v => v.MaskSlot != 0).ToArray();
        Assert.Equal(4, masked.Length);
        foreach (var corner in masked)
        {
            // The low seven bits of the slot are the number of the mask's texture in the batch
            // plus one, since zero stands for no mask.
            Assert.Same(Shape, _list.GetBatch(0).Textures[(corner.MaskSlot & 0x7f) - 1]);
            Assert.Equal(corner.Position.X / 100 + 0.5f, corner.MaskUv.X, 0.001f);
            Assert.Equal(0.5f - corner.Position.Y / 100, corner.MaskUv.Y, 0.001f);
        }
    }

    [Fact]
    public void A_picture_masked_within_another_is_drawn_into_a_layer()
    {
        var outer = CutTo(DrawShape(100));
        var inner = new Clip();
        // Begin takes over the outer clip, so the inner one holds two pictures and the deepest
        // also a rectangle.
        inner.Begin(outer);
        inner.Cut(DrawShape(50));
        var deepest = new Clip();
        deepest.Begin(inner);
        deepest.Cut(new Rect(0, 0, 50, 50), Straight);

        _list.Clip = outer;
        AddSquare(200);
        _list.Clip = inner;
        AddSquare(200);
        _list.Clip = deepest;
        AddSquare(200);
        _list.Clip = null;
        AddSquare(200);

        // The two deeper squares share one layer, as the rectangle needs no further one. The last
        // pass returns to the screen without clearing it, which keeps the first square, and begins
        // by drawing the layer.
        Assert.Equal(3, _list.PassCount);
        Assert.Null(_list.GetPass(0).Target);
        var layer = _list.GetPass(1).Target;
        Assert.NotNull(layer);
        Assert.Equal(Color.Clear, _list.GetPass(1).Clear);
        Assert.Null(_list.GetPass(2).Target);
        Assert.Null(_list.GetPass(2).Clear);
        Assert.Contains(layer, _list.GetBatch(_list.GetPass(2).FirstBatch).Textures.ToArray());
    }

    void AddSquare(float size, Texture? texture = null, Matrix3x2? place = null)
    {
        // Place stays set in the list, so it is reset even when no place is given.
        _list.Place = place ?? Straight;
        AddSquare(_list, size, texture ?? DrawnFrame.Atlas);
    }

    /// <summary>
    /// The corners go from the lower left clockwise, and v grows downwards, so the lower edge has v
    /// = 1.
    /// </summary>
    static void AddSquare(DrawList list, float size, Texture texture)
    {
        float half = size / 2;
        list.AddQuads([
            new Vertex { Position = new(-half, -half), Uv = new(0, 1), Color = uint.MaxValue },
            new Vertex { Position = new(-half, half), Uv = new(0, 0), Color = uint.MaxValue },
            new Vertex { Position = new(half, half), Uv = new(1, 0), Color = uint.MaxValue },
            new Vertex { Position = new(half, -half), Uv = new(1, 1), Color = uint.MaxValue },
        ], texture);
    }

    static DrawList DrawShape(float size)
    {
        var shape = new DrawList();
        shape.Begin(default);
        AddSquare(shape, size, Shape);
        return shape;
    }

    static Clip CutTo(Rect rect, Matrix3x2 place)
    {
        var clip = new Clip();
        clip.Begin(null);
        clip.Cut(rect, place);
        return clip;
    }

    static Clip CutTo(DrawList shape, bool inverted = false)
    {
        var clip = new Clip();
        clip.Begin(null);
        clip.Cut(shape, inverted);
        return clip;
    }

    Rect GetBounds() => Rect.Around(_list.Vertices.ToArray().Select(static v => v.Position).ToArray());

    /// <summary>
    /// Sums the triangles, whichever way they turn; overlapping ones count twice. The indices are
    /// used without a base vertex, so the batches have to begin at corner zero.
    /// </summary>
    float GetArea()
    {
        float area = 0;
        var vertices = _list.Vertices;
        var indices = _list.Indices;
        for (int i = 0; i < indices.Length; i += 3)
        {
            Vector2 a = vertices[indices[i]].Position, b = vertices[indices[i + 1]].Position - a, c = vertices[indices[i + 2]].Position - a;
            area += MathF.Abs(b.X * c.Y - b.Y * c.X) / 2;
        }
        return area;
    }
}
