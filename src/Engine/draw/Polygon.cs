using System.Numerics;

namespace engine.draw;

/// <summary>Cuts convex shapes along lines, for masks.</summary>
static class Polygon
{
    public const int MaxCorners = 32;

    /// <summary>Corners closer to an edge than this count as being on it, so that rounding does not cut off slivers.</summary>
    const float OnEdge = 0.001f;

    public static Rect Around(ReadOnlySpan<Vertex> shape)
    {
        Vector2 min = shape[0].Position, max = min;
        foreach (ref readonly var corner in shape)
        {
            min = Vector2.Min(min, corner.Position);
            max = Vector2.Max(max, corner.Position);
        }
        return new Rect(min, max - min);
    }

    /// <summary>
    /// Returns the part of a convex shape on the inner side of an edge. It is written into the spare buffer, and the buffers are swapped.
    /// </summary>
    public static Span<Vertex> Keep(Span<Vertex> shape, Edge edge, ref Span<Vertex> current, ref Span<Vertex> spare)
    {
        int count = 0;
        for (int i = 0; i < shape.Length; i++)
        {
            ref readonly var corner = ref shape[i];
            ref readonly var next = ref shape[i + 1 == shape.Length ? 0 : i + 1];
            float here = edge.DistanceTo(corner.Position), there = edge.DistanceTo(next.Position);
            bool isIn = here >= -OnEdge;
            if (isIn && count < MaxCorners) spare[count++] = corner;
            if (isIn != there >= -OnEdge && count < MaxCorners)
                spare[count++] = Vertex.Lerp(corner, next, Math.Clamp(here / (here - there), 0, 1));
        }
        var result = spare[..count];
        var old = current;
        current = spare;
        spare = old;
        return result;
    }
}
