using System.Numerics;

namespace engine.draw;

/// <summary>Bands that grow thinner and fainter from their head to their end.</summary>
static class Ribbon
{
    /// <summary>Corners that a band through so many points takes.</summary>
    public static int CornersOf(int points) => (points - 1) * 4;

    /// <param name="points">The head first.</param>
    /// <param name="width">At the head.</param>
    /// <param name="look">Colour and look at the head.</param>
    /// <param name="sprite">Its middle column is drawn out along the band, so that a soft spot gives a soft edge.</param>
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
