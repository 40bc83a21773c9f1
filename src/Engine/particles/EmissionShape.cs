using System.Numerics;

namespace engine.particles;

/// <summary>Where particles appear. Every shape fills the rectangle of the system's node.</summary>
public enum EmissionShape
{
    Point,

    /// <summary>Anywhere in the ellipse.</summary>
    Circle,

    /// <summary>Anywhere in the rectangle.</summary>
    Box,

    /// <summary>Along the middle, from left to right.</summary>
    Line,

    /// <summary>On the four sides of the rectangle.</summary>
    Edge,
}

static class EmissionShapes
{
    public static Vector2 Pick(this EmissionShape shape, Rect area, ref Dice dice)
    {
        switch (shape)
        {
            case EmissionShape.Circle:
                var (sin, cos) = MathF.SinCos(dice.Next() * MathF.Tau);
                return area.Center + new Vector2(cos, sin) * MathF.Sqrt(dice.Next()) * area.Size / 2;
            case EmissionShape.Box: return area.Min + new Vector2(dice.Next(), dice.Next()) * area.Size;
            case EmissionShape.Line: return new Vector2(area.Left + dice.Next() * area.Width, area.Center.Y);
            case EmissionShape.Edge:
                float way = dice.Next() * (area.Width + area.Height), side = dice.Next() < 0.5f ? 0 : 1;
                return way < area.Width
                    ? area.Min + new Vector2(way, side * area.Height)
                    : area.Min + new Vector2(side * area.Width, way - area.Width);
            default: return area.Center;
        }
    }
}
