using System.Numerics;
using engine;
using engine.draw;

namespace gallery.pages;

/// <summary>Pictures created by code, for pages without content.</summary>
static class DrawnTexture
{
    /// <param name="paint">Returns the colour of a point, in pixels from the top left.</param>
    public static Texture Create(string name, int width, int height, Func<Vector2, Color> paint) => new(name, width, height, () =>
    {
        byte[] pixels = new byte[width * height * 4];
        for (int i = 0; i < width * height; i++)
        {
            var color = paint(new Vector2(i % width + 0.5f, i / width + 0.5f));
            BitConverter.TryWriteBytes(pixels.AsSpan(i * 4), (color * color.A).WithAlpha(color.A).Pack());
        }
        return pixels;
    });

    /// <summary>Returns how much a rectangle with round corners covers a point, with a smooth edge.</summary>
    public static float Cover(Vector2 point, Vector2 size, float radius, float inset = 0)
    {
        var beyond = Vector2.Abs(point - size / 2) - size / 2 + new Vector2(radius + inset);
        float outside = Vector2.Max(beyond, Vector2.Zero).Length() + Math.Min(Math.Max(beyond.X, beyond.Y), 0) - radius;
        return Math.Clamp(0.5f - outside, 0, 1);
    }
}
