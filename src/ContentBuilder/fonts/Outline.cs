/*
 * Breaks a Skia path into straight pieces once, so that many points can be measured against them.
 * The constructor walks through the path, AddCurve samples its curves, and all pieces pass through
 * Add. Measure only reads the finished list, so calls do not affect each other.
 */
using System.Numerics;
using SkiaSharp;

namespace builder.fonts;

/// <summary>The outline of a letter as straight pieces, for measuring distances. Strokes must not overlap.</summary>
sealed class Outline
{
    const int PiecesOfCurve = 8;

    readonly List<(Vector2 From, Vector2 Step, float LengthSquared)> _pieces = [];

    public Outline(SKPath path)
    {
        using var iterator = path.CreateRawIterator();
        var points = new SKPoint[4];
        Vector2 start = default;
        for (SKPathVerb verb; (verb = iterator.Next(points)) != SKPathVerb.Done;)
        {
            Vector2 a = At(points, 0), b = At(points, 1), c = At(points, 2), d = At(points, 3);
            switch (verb)
            {
                case SKPathVerb.Move: start = a; break;
                case SKPathVerb.Line: Add(a, b); break;
                case SKPathVerb.Quad: AddCurve(a, share => Vector2.Lerp(Vector2.Lerp(a, b, share), Vector2.Lerp(b, c, share), share)); break;
                case SKPathVerb.Conic: AddCurve(a, share => Conic(a, b, c, iterator.ConicWeight(), share)); break;
                case SKPathVerb.Cubic: AddCurve(a, share => Cubic(a, b, c, d, share)); break;
                // Joins the end of the last piece to the start of the contour, since a gap would
                // upset the inside test in Measure. If both points are equal, Add drops the piece.
                case SKPathVerb.Close when _pieces.Count > 0 && _pieces[^1] is var last: Add(last.From + last.Step, start); break;
            }
        }
    }

    /// <summary>Returns the distance of a point from the outline; positive inside.</summary>
    public float Measure(Vector2 point)
    {
        float nearest = float.MaxValue;
        bool isInside = false;
        foreach (var (from, step, length) in _pieces)
        {
            var way = point - from;
            // Where along the piece the nearest point lies, limited to its ends. For a piece from
            // (0, 0) to (10, 0) and the point (13, 4), 130 / 100 is cut to 1, which leaves (3, 4)
            // and thus a distance of 5.
            float share = Math.Clamp(Vector2.Dot(way, step) / length, 0, 1);
            nearest = Math.Min(nearest, (way - step * share).LengthSquared());
            bool isAbove = from.Y > point.Y, endsAbove = from.Y + step.Y > point.Y;
            // Each piece that crosses the horizontal line to the right of the point switches
            // between outside and inside. Horizontal pieces fail the first test, so step.Y is not
            // zero in the division. A corner exactly at the point's height counts as not above for
            // both pieces that share it, so a contour passing through it is counted once.
            if (isAbove != endsAbove && way.X < step.X * way.Y / step.Y) isInside = !isInside;
        }
        float distance = MathF.Sqrt(nearest);
        return isInside ? distance : -distance;
    }

    void AddCurve(Vector2 from, Func<float, Vector2> at)
    {
        // Starts at 1 because from already is the point at 0; the last share is exactly 1, so the
        // curve meets its end point.
        for (int i = 1; i <= PiecesOfCurve; i++)
        {
            var to = at((float)i / PiecesOfCurve);
            Add(from, to);
            from = to;
        }
    }

    void Add(Vector2 from, Vector2 to)
    {
        var step = to - from;
        // Measure divides by the squared length, so a piece without length must not get into the
        // list.
        if (step != Vector2.Zero) _pieces.Add((from, step, step.LengthSquared()));
    }

    static Vector2 At(SKPoint[] points, int index) => new(points[index].X, points[index].Y);

    static Vector2 Conic(Vector2 a, Vector2 b, Vector2 c, float weight, float share)
    {
        // Dividing by the sum keeps the shares at a total of 1. With a weight of 1 the sum is
        // already 1, and the curve is an ordinary quadratic one.
        float rest = 1 - share, first = rest * rest, middle = 2 * weight * rest * share, last = share * share;
        return (a * first + b * middle + c * last) / (first + middle + last);
    }

    static Vector2 Cubic(Vector2 a, Vector2 b, Vector2 c, Vector2 d, float share)
    {
        float rest = 1 - share;
        return a * (rest * rest * rest) + b * (3 * rest * rest * share) + c * (3 * rest * share * share) + d * (share * share * share);
    }
}
