using System.Numerics;

namespace engine.draw;

public enum FillKind { Linear, Radial90, Radial180, Radial360 }

public enum FillOrigin { Left, Right, Bottom, Top, BottomLeft, TopLeft, TopRight, BottomRight }

/// <summary>
/// Shows part of a picture: growing from one side, or turning around a corner (90), the middle of a side (180) or the centre (360; the origin is then
/// the side where it starts).
/// </summary>
public record struct SpriteFill(FillKind Kind, FillOrigin Origin, float Amount, bool Clockwise)
{
    public static readonly SpriteFill Full = new(FillKind.Linear, FillOrigin.Left, 1, true);

    internal readonly void Build(QuadList quads, Sprite? sprite, Rect rect)
    {
        float amount = Math.Clamp(Amount, 0, 1);
        if (amount == 0) return;
        if (amount == 1) SpriteShape.Add(quads, sprite, rect, new Rect(0, 0, 1, 1));
        else if (Kind == FillKind.Linear)
        {
            var part = Origin switch
            {
                FillOrigin.Right => new Rect(1 - amount, 0, amount, 1),
                FillOrigin.Bottom => new Rect(0, 0, 1, amount),
                FillOrigin.Top => new Rect(0, 1 - amount, 1, amount),
                _ => new Rect(0, 0, amount, 1),
            };
            SpriteShape.Add(quads, sprite, new Rect(rect.Min + part.Min * rect.Size, part.Size * rect.Size), part);
        }
        else BuildFan(quads, sprite, rect, amount);
    }

    /// <summary>Adds triangles around the turning point, at most an eighth of a turn each, so that corners are exact.</summary>
    readonly void BuildFan(QuadList quads, Sprite? sprite, Rect rect, float amount)
    {
        var side = SideOf(Origin);
        float sweep = Kind switch { FillKind.Radial90 => MathF.PI / 2, FillKind.Radial180 => MathF.PI, _ => MathF.Tau };
        // Coordinates from -1 to 1 around the centre; the turning point is inside or on the border.
        var center = Kind == FillKind.Radial360 ? Vector2.Zero : side;
        var reach = Vector2.One + Vector2.Abs(center);
        float towards = Kind == FillKind.Radial360 ? MathF.Atan2(side.Y, side.X) : MathF.Atan2(-side.Y, -side.X);
        float direction = Clockwise ? -1 : 1;
        float start = Kind == FillKind.Radial360 ? towards : towards - direction * sweep / 2;

        const float Eighth = MathF.PI / 4;
        float end = sweep * amount;
        Span<Vertex> triangle = stackalloc Vertex[3];
        var last = Border(start);
        for (float angle = 0; angle < end - 1e-5f;)
        {
            angle = Math.Min(end, angle + Eighth);
            var next = Border(start + direction * angle);
            Place(ref triangle[0], center);
            Place(ref triangle[1], last);
            Place(ref triangle[2], next);
            SpriteShape.Add(quads, sprite, rect, triangle);
            last = next;
        }

        Vector2 Border(float angle)
        {
            var (sin, cos) = MathF.SinCos(angle);
            float stretch = 1 / Math.Max(MathF.Abs(sin), MathF.Abs(cos));
            return center + new Vector2(cos, sin) * stretch * reach;
        }

        void Place(ref Vertex corner, Vector2 point)
        {
            var share = point / 2 + new Vector2(0.5f);
            SpriteShape.Set(ref corner, sprite, rect.Min + share * rect.Size, share);
        }
    }

    static Vector2 SideOf(FillOrigin origin) => origin switch
    {
        FillOrigin.Left => new(-1, 0),
        FillOrigin.Right => new(1, 0),
        FillOrigin.Bottom => new(0, -1),
        FillOrigin.Top => new(0, 1),
        FillOrigin.BottomLeft => new(-1, -1),
        FillOrigin.TopLeft => new(-1, 1),
        FillOrigin.TopRight => new(1, 1),
        _ => new(1, -1),
    };
}
