using System.Numerics;

namespace engine.draw;

/// <summary>A straight line. Points on its inner side have a positive distance.</summary>
readonly record struct Edge(Vector2 Normal, float Offset)
{
    public float DistanceTo(Vector2 point) => Vector2.Dot(Normal, point) + Offset;

    public Edge Reversed => new(-Normal, -Offset);

    /// <summary>Whether the point lies on the inner side of every edge.</summary>
    public static bool AllContain(IReadOnlyList<Edge> edges, Vector2 point)
    {
        for (int i = 0; i < edges.Count; i++)
            if (edges[i].DistanceTo(point) < 0) return false;
        return true;
    }

    /// <summary>The edges of a convex shape whose corners run either way round.</summary>
    public static void AddAround(ReadOnlySpan<Vector2> corners, List<Edge> edges)
    {
        float turn = 0;
        for (int i = 0; i < corners.Length; i++)
        {
            Vector2 a = corners[i], b = corners[(i + 1) % corners.Length];
            turn += a.X * b.Y - a.Y * b.X;
        }
        float side = turn < 0 ? -1 : 1;
        for (int i = 0; i < corners.Length; i++)
        {
            Vector2 a = corners[i], along = corners[(i + 1) % corners.Length] - a;
            if (along == Vector2.Zero) continue;
            var normal = Vector2.Normalize(new Vector2(-along.Y, along.X)) * side;
            edges.Add(new Edge(normal, -Vector2.Dot(normal, a)));
        }
    }
}
