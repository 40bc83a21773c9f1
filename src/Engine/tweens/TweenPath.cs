/*
 * Turns a curve made of segments into a chain of short straight chords and keeps the distance
 * covered up to each point. The two factories supply only the formula of a segment, which the
 * constructor samples once. At then looks up a distance in that table and interpolates within one
 * chord, so equal steps of the share cover equal distances along the chain.
 */
using System.Numerics;

namespace engine.tweens;

/// <summary>A curve parametrised by its length: a share of the way is a share of the length.</summary>
public sealed class TweenPath
{
    const int StepsPerSegment = 24;

    readonly Vector2[] _points;
    readonly float[] _lengths;

    TweenPath(Vector2 start, int segments, Func<int, float, Vector2> curve)
    {
        _points = new Vector2[segments * StepsPerSegment + 1];
        _lengths = new float[_points.Length];
        _points[0] = start;
        for (int i = 1; i < _points.Length; i++)
        {
            // The last step of a segment has t = 1 and the next segment begins at 1/24, so joints
            // are not sampled twice: i = 24 gives segment 0 at 1, i = 25 gives segment 1 at 1/24.
            _points[i] = curve((i - 1) / StepsPerSegment, ((i - 1) % StepsPerSegment + 1) / (float)StepsPerSegment);
            _lengths[i] = _lengths[i - 1] + Vector2.Distance(_points[i - 1], _points[i]);
        }
    }

    public float Length => _lengths[^1];

    /// <summary>Creates cubic Bézier curves, each given by its end and its two control points, in this order.</summary>
    public static TweenPath Bezier(Vector2 start, params Vector2[] points)
    {
        if (points.Length == 0 || points.Length % 3 != 0)
            throw new ArgumentException("A curve is given by end, first and second control point", nameof(points));
        return new TweenPath(start, points.Length / 3, (segment, t) =>
        {
            var from = segment == 0 ? start : points[segment * 3 - 3];
            var (to, first, second) = (points[segment * 3], points[segment * 3 + 1], points[segment * 3 + 2]);
            float s = 1 - t;
            return s * s * s * from + 3 * s * s * t * first + 3 * s * t * t * second + t * t * t * to;
        });
    }

    /// <summary>Creates a smooth curve through all points.</summary>
    public static TweenPath Through(Vector2 start, params Vector2[] points)
    {
        // Indices before the first point give the start and those past the end repeat the last
        // point, so the outer segments have neighbours, too.
        Vector2 Point(int index) => index < 0 ? start : points[Math.Min(index, points.Length - 1)];
        return new TweenPath(start, points.Length, (segment, t) =>
        {
            var (before, from, to, after) = (Point(segment - 2), Point(segment - 1), Point(segment), Point(segment + 1));
            return 0.5f * (2 * from + (to - before) * t + (2 * before - 5 * from + 4 * to - after) * t * t
                + (3 * from - before - 3 * to + after) * t * t * t);
        });
    }

    public Vector2 At(float share)
    {
        float length = share * Length;
        if (Length == 0 || share >= 1) return Beyond(_points[^2], _points[^1], length - Length);
        if (share <= 0) return Beyond(_points[1], _points[0], -length);
        int index = Array.BinarySearch(_lengths, length);
        // A miss yields the complement of the first larger entry, which is the end of the chord.
        if (index < 0) index = ~index;
        float from = _lengths[index - 1], to = _lengths[index];
        return Vector2.Lerp(_points[index - 1], _points[index], to == from ? 1 : (length - from) / (to - from));
    }

    /// <summary>Eases that overshoot continue in a straight line.</summary>
    static Vector2 Beyond(Vector2 before, Vector2 end, float length) =>
        length == 0 || before == end ? end : end + Vector2.Normalize(end - before) * length;
}
