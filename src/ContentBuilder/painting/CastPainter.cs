using System.Numerics;
using builder.sprites;
using SkiaSharp;

namespace builder.painting;

/// <summary>
/// Adds the shadow that the sun casts on the ground behind standing objects. It is sharp at their base, and softer and paler with distance.
/// </summary>
static class CastPainter
{
    /// <summary>Height in units from which shadows are softest, their blur, and their remaining strength.</summary>
    const float FarHeight = 130, FarBlur = 6, FarStrength = 0.6f;

    /// <summary>Smaller gaps, as between an awning and the fruit below it, let no light through.</summary>
    const int Gap = 40;

    /// <summary>Share that remains of the shade that a drawing has around its own base, because the cast shadow replaces it.</summary>
    const float PaintedShade = 0.45f;

    /// <summary>Brightness that separates transparent shades from glows and foam.</summary>
    const float Dark = 0.75f;

    /// <summary>Returns how far the shadow of something this high extends to the side (negative for left) and down.</summary>
    public static Vector2 FindReach(Effects effects, float height) =>
        effects.Cast.A > 0 ? new Vector2(effects.CastAcross, effects.CastDown) * height + new Vector2(MathF.CopySign(2 * FarBlur, effects.CastAcross), 2 * FarBlur) : default;

    public static void Apply(SKBitmap picture, Effects effects, int scale)
    {
        var pixels = picture.GetPixelSpan();
        // Shadows are soft, so half the detail is enough for them.
        int step = Math.Max(1, scale / 2);
        var ground = new Ground(pixels, picture.Width, picture.Height, step, scale / step);
        Light(pixels, ground, picture.Width, picture.Height, effects.CastAcross < 0, scale, step);
        using var near = new SKBitmap(new SKImageInfo(ground.Width, ground.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var far = new SKBitmap(near.Info);
        Cast(ground, effects, scale / step, near.GetPixelSpan(), far.GetPixelSpan());

        using var canvas = new SKCanvas(picture);
        using var below = new SKPaint { BlendMode = SKBlendMode.DstOver, Color = SKColors.White.WithAlpha((byte)(effects.Cast.A * 255)) };
        canvas.SaveLayer(below);
        canvas.Scale(step);
        Draw(near, effects.CastBlur, 1);
        Draw(far, FarBlur, FarStrength);
        canvas.Restore();

        void Draw(SKBitmap shadow, float softness, float strength)
        {
            float sigma = softness * scale / step;
            using var blur = SKImageFilter.CreateBlur(sigma, sigma);
            using var paint = new SKPaint { ImageFilter = blur, BlendMode = SKBlendMode.Plus, Color = SKColors.White.WithAlpha((byte)(strength * 255)) };
            canvas.DrawBitmap(shadow, 0, 0, new SKSamplingOptions(SKFilterMode.Linear), paint);
        }
    }

    /// <summary>Casts the shadow of every part. High parts go into <paramref name="far"/>, which is drawn softer.</summary>
    static void Cast(Ground ground, Effects effects, int unit, Span<byte> near, Span<byte> far)
    {
        var color = effects.Cast;
        for (int x = 0; x < ground.Width; x++)
            for (int y = 0, last = -ground.Height; y < ground.Height; y++)
            {
                if (ground.Find(x, y) is not { } line || line[x] <= y) continue;
                for (int filled = y - last > Gap * unit ? y : last + 1; filled <= y; filled++) Throw(x, filled, line, near, far);
                last = y;
            }

        void Throw(int x, int y, float[] line, Span<byte> near, Span<byte> far)
        {
            float up = line[x] - y;
            int toX = (int)(x + effects.CastAcross * up), toY = (int)(line[x] + effects.CastDown * up);
            if (toX < 0 || toX >= ground.Width || toY < 0 || toY >= ground.Height) return;
            float distance = Math.Min(1, up / (FarHeight * unit));
            int at = (toY * ground.Width + toX) * 4;
            Set(near, 1 - distance);
            Set(far, distance);

            void Set(Span<byte> shadow, float strength)
            {
                byte alpha = (byte)(strength * 255);
                if (shadow[at + 3] >= alpha) return;
                (shadow[at], shadow[at + 1], shadow[at + 2]) = ((byte)(color.R * alpha), (byte)(color.G * alpha), (byte)(color.B * alpha));
                shadow[at + 3] = alpha;
            }
        }
    }

    /// <summary>Makes the picture warmer towards the sun, cooler away from it, and darker just above the ground.</summary>
    static void Light(Span<byte> pixels, Ground ground, int width, int height, bool sunIsRight, int scale, int step)
    {
        for (int x = 0; x < width; x++)
        {
            float sun = sunIsRight ? x / (float)width : 1 - x / (float)width;
            float foot = (ground.FindLowest(x / step) ?? ground.Height) * step;
            for (int y = 0; y < height; y++)
            {
                int at = (y * width + x) * 4;
                float alpha = pixels[at + 3];
                if (alpha == 0) continue;
                if (alpha < Ground.Solid && Math.Max(pixels[at], Math.Max(pixels[at + 1], pixels[at + 2])) < Dark * alpha)
                {
                    for (int i = at; i < at + 4; i++) pixels[i] = (byte)(pixels[i] * PaintedShade);
                    continue;
                }
                float high = 1 - y / (float)height, light = sun * 0.6f + high * 0.4f, dim = 1 - 0.24f * MathF.Exp(Math.Min(0, y - foot) / (11f * scale));
                Mix(ref pixels[at], alpha, dim * (0.84f + 0.32f * light));
                Mix(ref pixels[at + 1], alpha, dim * (0.86f + 0.25f * light));
                Mix(ref pixels[at + 2], alpha, dim * (0.98f + 0.03f * light));
            }
        }

        static void Mix(ref byte channel, float alpha, float factor) => channel = (byte)Math.Min(alpha, channel * factor + 0.5f);
    }
}
