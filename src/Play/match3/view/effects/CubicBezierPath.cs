using System.Numerics;

namespace match3.view.effects;

/// <summary>A smooth path through two or more points.</summary>
public sealed class CubicBezierPath
{
    /// <summary>Distance of the handles, as a share of the way to the next point.</summary>
    const float OuterHandle = 0.25f, InnerHandle = 0.125f;

    const float Tiny = 0.00001f;

    readonly Vector2[] _controls;

    public CubicBezierPath(params ReadOnlySpan<Vector2> points)
    {
        _controls = new Vector2[3 * (points.Length - 1) + 1];
        for (int i = 0; i < points.Length; i++) _controls[3 * i] = points[i];
        _controls[1] = Vector2.Lerp(points[0], points[1], OuterHandle);
        _controls[^2] = Vector2.Lerp(points[^1], points[^2], OuterHandle);
        for (int i = 1; i < points.Length - 1; i++)
        {
            Vector2 back = points[i - 1] - points[i], ahead = points[i + 1] - points[i];
            var handle = GetDirection(back, ahead) * (back.Length() + ahead.Length()) * InnerHandle;
            _controls[3 * i - 1] = points[i] - handle;
            _controls[3 * i + 1] = points[i] + handle;
        }
    }

    int Segments => _controls.Length / 3;

    /// <summary>Returns the position at this share of the path, which is limited to its start and end.</summary>
    public Vector2 GetPointNorm(float t)
    {
        var place = Math.Clamp(t, 0, 1) * Segments;
        var segment = Math.Min((int)place, Segments - 1);
        float u = place - segment, v = 1 - u;
        var points = _controls.AsSpan(3 * segment, 4);
        return v * v * v * points[0] + 3 * u * v * v * points[1] + 3 * u * u * v * points[2] + u * u * u * points[3];
    }

    /// <summary>Returns the direction of the path at a point between two others, or zero if the point equals one of them.</summary>
    static Vector2 GetDirection(Vector2 back, Vector2 ahead)
    {
        if (back == Vector2.Zero || ahead == Vector2.Zero) return Vector2.Zero;
        var direction = Vector2.Normalize(ahead) - Vector2.Normalize(back);
        var length = direction.Length();
        return length > Tiny ? direction / length : Vector2.Zero;
    }
}
