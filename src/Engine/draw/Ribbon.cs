using System.Numerics;

namespace engine.draw;

/// <summary>Draws bands that become thinner and fainter towards their end.</summary>
static class Ribbon
{
    /// <summary>Number of corners for a band with this many points.</summary>
    public static int CornersOf(int points) => (points - 1) * 4;

    /// <param name="points">From the head to the end.</param>
    /// <param name="width">At the head.</param>
    /// <param name="look">Colour and look at the head.</param>
    /// <param name="sprite">Its middle column is stretched along the band, so a soft spot gives soft edges.</param>
    /// <param name="corners">Receives the band.</param>
    public static void Build(ReadOnlySpan<Vector2> points, float width, in Vertex look, Sprite? sprite, Span<Vertex> corners)
    {
        Vertex left = look, right = look;
        left.Uv = sprite?.GetUv(new Vector2(0.5f, 0.98f)) ?? new Vector2(0.5f);
        right.Uv = sprite?.GetUv(new Vector2(0.5f, 0.02f)) ?? new Vector2(0.5f);
        uint color = look.Color & 0xffffff;
        float alpha = look.Color >> 24;
        var side = Vector2.Zero;
        for (int i = 0; i < points.Length; i++)
        {
            var along = points[Math.Max(i - 1, 0)] - points[Math.Min(i + 1, points.Length - 1)];
            if (along != Vector2.Zero) side = Vector2.Normalize(new Vector2(-along.Y, along.X));
            float share = 1 - (float)i / (points.Length - 1);
            left.Position = points[i] + side * (width / 2 * share);
            right.Position = points[i] - side * (width / 2 * share);
            left.Color = right.Color = color | (uint)(alpha * share) << 24;
            if (i > 0) (corners[i * 4 - 3], corners[i * 4 - 2]) = (left, right);
            if (i < points.Length - 1) (corners[i * 4], corners[i * 4 + 3]) = (left, right);
        }
    }
}
