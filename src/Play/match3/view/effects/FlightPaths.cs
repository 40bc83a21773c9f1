using System.Numerics;

namespace match3.view.effects;

/// <summary>Directions that bend the way of something that flies.</summary>
static class FlightPaths
{
    /// <summary>A step to the right of the way, one unit long.</summary>
    public static Vector2 RightOf(Vector2 way) => Normalize(new Vector2(way.Y, -way.X));

    /// <summary>A step along the way, one unit long; none where there is no way.</summary>
    public static Vector2 Normalize(Vector2 way) => way.Length() > 0.00001f ? Vector2.Normalize(way) : Vector2.Zero;
}
