using builder.sprites;
using SkiaSharp;

namespace builder.painting;

/// <summary>
/// Lays the shadow that the sun throws over the ground below a picture of something that stands. What touches the ground is
/// taken to be the line that would carry its lower outline.
/// </summary>
static class CastPainter
{
    /// <summary>Opacity from which a pixel throws a shadow; lights and shades around things throw none.</summary>
    const int Solid = 140;

    /// <summary>What touches the ground ends within this part of the picture's height, measured from below. Eaves and crowns end higher.</summary>
    const float Foot = 0.12f;

    /// <summary>Smaller gaps, such as those between an awning and the fruit below it, let no light through.</summary>
    const int Gap = 40;

    public static void Apply(SKBitmap picture, Effects effects, int scale)
    {
        int width = picture.Width, height = picture.Height;
        var pixels = picture.GetPixelSpan();
        float[] ground = FindGround(pixels, width, height);
        using var shadow = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        var dark = shadow.GetPixelSpan();
        uint packed = effects.Cast.WithAlpha(1).Pack();
        for (int x = 0; x < width; x++)
            for (int y = 0, last = -height; y < height; y++)
            {
                if (pixels[(y * width + x) * 4 + 3] < Solid || ground[x] <= y) continue;
                for (int filled = y - last > Gap * scale ? y : last + 1; filled <= y; filled++) Cast(x, filled, dark);
                last = y;
            }
        Light(pixels, ground, width, height, effects.CastAcross < 0, scale);
        using var blur = SKImageFilter.CreateBlur(effects.CastBlur * scale, effects.CastBlur * scale);
        using var paint = new SKPaint { ImageFilter = blur, BlendMode = SKBlendMode.DstOver, Color = SKColors.White.WithAlpha((byte)(effects.Cast.A * 255)) };
        using var canvas = new SKCanvas(picture);
        canvas.DrawBitmap(shadow, 0, 0, SKSamplingOptions.Default, paint);

        void Cast(int x, int y, Span<byte> dark)
        {
            float up = ground[x] - y;
            int toX = (int)(x + effects.CastAcross * up), toY = (int)(ground[x] + effects.CastDown * up);
            if (toX < 0 || toX >= width || toY < 0 || toY >= height) return;
            BitConverter.TryWriteBytes(dark.Slice((toY * width + toX) * 4, 4), packed);
        }
    }

    /// <summary>Warm towards the sun, cool away from it, and darker just above the ground.</summary>
    static void Light(Span<byte> pixels, float[] ground, int width, int height, bool sunIsRight, int scale)
    {
        for (int x = 0; x < width; x++)
        {
            float sun = sunIsRight ? x / (float)width : 1 - x / (float)width;
            for (int y = 0; y < height; y++)
            {
                int at = (y * width + x) * 4;
                float alpha = pixels[at + 3];
                if (alpha == 0) continue;
                float high = 1 - y / (float)height, light = sun * 0.6f + high * 0.4f, dim = 1 - 0.24f * MathF.Exp(Math.Min(0, y - ground[x]) / (11f * scale));
                Mix(ref pixels[at], alpha, dim * (0.80f + 0.34f * light));
                Mix(ref pixels[at + 1], alpha, dim * (0.83f + 0.26f * light));
                Mix(ref pixels[at + 2], alpha, dim * (0.97f + 0.02f * light));
            }
        }

        static void Mix(ref byte channel, float alpha, float factor) => channel = (byte)Math.Min(alpha, channel * factor + 0.5f);
    }

    /// <summary>For every column the height of a string that is stretched along the lower outline.</summary>
    static float[] FindGround(ReadOnlySpan<byte> pixels, int width, int height)
    {
        int[] lowest = new int[width];
        int top = height, bottom = -1;
        for (int x = 0; x < width; x++)
        {
            int y = height - 1;
            while (y >= 0 && pixels[(y * width + x) * 4 + 3] < Solid) y--;
            lowest[x] = y;
            bottom = Math.Max(bottom, y);
            for (int up = 0; up <= y && up < top; up++)
                if (pixels[(up * width + x) * 4 + 3] >= Solid) top = up;
        }
        float[] ground = new float[width];
        Array.Fill(ground, -1);
        List<(int X, int Y)> outline = [];
        for (int x = 0; x < width; x++)
        {
            if (lowest[x] < bottom - Foot * (bottom - top)) continue;
            while (outline.Count > 1 && Turns(outline[^2], outline[^1], (x, lowest[x]))) outline.RemoveAt(outline.Count - 1);
            outline.Add((x, lowest[x]));
        }
        if (outline.Count == 0) return ground;
        Array.Fill(ground, outline[0].Y, 0, outline[0].X + 1);
        Array.Fill(ground, outline[^1].Y, outline[^1].X, width - outline[^1].X);
        for (int i = 1; i < outline.Count; i++)
        {
            var (from, to) = (outline[i - 1], outline[i]);
            for (int x = from.X; x <= to.X; x++) ground[x] = from.Y + (to.Y - from.Y) * (x - from.X) / (float)(to.X - from.X);
        }
        return ground;

        static bool Turns((int X, int Y) a, (int X, int Y) b, (int X, int Y) c) => (long)(b.X - a.X) * (c.Y - a.Y) - (long)(b.Y - a.Y) * (c.X - a.X) >= 0;
    }
}
