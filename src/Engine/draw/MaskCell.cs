/*
 * Turns the triangles of a drawn mask into convex cells. Collect walks the batches, joins two
 * triangles into one cell where they form a parallelogram, and has Set work out the edges, bounds
 * and mapping from world to texture. Cells already in the list are overwritten, so their contents
 * hold only until the next Collect with that list.
 */
using System.Numerics;

namespace engine.draw;

/// <summary>A convex piece of a mask's picture, which maps points of the world to the picture.</summary>
sealed class MaskCell
{
    readonly List<Edge> _edges = [];
    Rect _bounds;
    Matrix3x2 _toUv;

    public IReadOnlyList<Edge> Edges => _edges;
    public Rect Bounds => _bounds;
    public Texture Texture { get; private set; } = Texture.White;

    public Vector2 GetUv(Vector2 world) => Vector2.Transform(world, _toUv);

    /// <summary>Takes over a drawn shape: as quads where possible, otherwise as single triangles.</summary>
    public static void Collect(DrawList shape, List<MaskCell> cells)
    {
        int count = 0;
        var indices = shape.Indices;
        for (int b = 0; b < shape.BatchCount; b++)
        {
            var batch = shape.GetBatch(b);
            var vertices = shape.Vertices[batch.BaseVertex..];
            int end = batch.FirstIndex + batch.IndexCount;
            for (int i = batch.FirstIndex; i < end;)
            {
                if (count == cells.Count) cells.Add(new MaskCell());
                Vertex a = vertices[indices[i]], b1 = vertices[indices[i + 1]], c = vertices[indices[i + 2]];
                var texture = batch.Textures[a.TextureSlot & DrawList.SlotBits]!;
                // Matches the index order a, b, c, a, c, d. The diagonals must also share a
                // midpoint, because Set derives the fourth corner from the other three: for (0,0),
                // (0,2), (3,2), (3,0) both sums are (3,2).
                bool isQuad = i + 6 <= end && indices[i + 3] == indices[i] && indices[i + 4] == indices[i + 2]
                    && Vector2.DistanceSquared(a.Position + c.Position, b1.Position + vertices[indices[i + 5]].Position) < 1e-4f;
                // A piece without area does not advance the count, so the next piece reuses its
                // cell or the final trim removes it.
                if (cells[count].Set(a, b1, c, isQuad, texture)) count++;
                i += isQuad ? 6 : 3;
            }
        }
        cells.RemoveRange(count, cells.Count - count);
    }

    public static Rect Around(List<MaskCell> cells)
    {
        if (cells.Count == 0) return default;
        Vector2 min = cells[0]._bounds.Min, max = cells[0]._bounds.Max;
        foreach (var cell in cells)
        {
            min = Vector2.Min(min, cell._bounds.Min);
            max = Vector2.Max(max, cell._bounds.Max);
        }
        return new Rect(min, max - min);
    }

    /// <summary>Returns false for a piece without area.</summary>
    bool Set(in Vertex a, in Vertex b, in Vertex c, bool isQuad, Texture texture)
    {
        Vector2 ab = b.Position - a.Position, bc = c.Position - b.Position;
        // Takes (0,0) to a, (1,0) to b and (1,1) to c. Its inverse, followed by the same layout in
        // texture coordinates, leads from world to picture.
        var fromPlane = new Matrix3x2(ab.X, ab.Y, bc.X, bc.Y, a.Position.X, a.Position.Y);
        if (!Matrix3x2.Invert(fromPlane, out var toPlane)) return false;
        Vector2 uvAb = b.Uv - a.Uv, uvBc = c.Uv - b.Uv;
        _toUv = toPlane * new Matrix3x2(uvAb.X, uvAb.Y, uvBc.X, uvBc.Y, a.Uv.X, a.Uv.Y);
        Texture = texture;
        _edges.Clear();
        Span<Vector2> corners = [a.Position, b.Position, c.Position, a.Position + bc];
        if (!isQuad) corners = corners[..3];
        Edge.AddAround(corners, _edges);
        _bounds = Rect.Around(corners);
        return true;
    }
}
