using System.Numerics;

namespace match3.view.effects;

/// <summary>Calculates directions for curved flights.</summary>
static class FlightPaths
{
    /// <summary>Returns the unit vector to the right of the way.</summary>
    public static Vector2 RightOf(Vector2 way) => Normalize(new Vector2(way.Y, -way.X));

    /// <summary>Returns the unit vector along the way, or zero for an empty way.</summary>
    public static Vector2 Normalize(Vector2 way) => way.Length() > 0.00001f ? Vector2.Normalize(way) : Vector2.Zero;
}
