/*
 * Changes the pixels of a drawing in place, four bytes each with premultiplied alpha. Apply runs
 * the effects that are switched on in a fixed order, each on the result of those before. Blur and
 * drop shadow redraw the bitmap through a Skia filter, tint and outline edit its bytes, and
 * ReliefPainter and CastPainter do the rest.
 */
using builder.sprites;
using engine;
using SkiaSharp;

namespace builder.painting;

/// <summary>Effects that are applied to a finished drawing: tint, blur, outline and shadow.</summary>
static class EffectPainter
{
    /// <summary>Minimum opacity of pixels that count as part of the shape, because many pictures have a slight glow around them.</summary>
    const int Solid = 90;

    /// <summary>
    /// The outline follows the blur, so that it stays sharp, and precedes the drop shadow, so that
    /// the shadow includes it. Sizes are multiplied by scale because the picture is drawn that much
    /// larger than the sprite.
    /// </summary>
    public static void Apply(Effects effects, SKBitmap picture, int scale)
    {
        if (effects.Tint is { } tint) Tint(picture.GetPixelSpan(), tint);
        if (effects.Blur > 0)
        {
            using var blur = SKImageFilter.CreateBlur(effects.Blur * scale, effects.Blur * scale, SKShaderTileMode.Clamp);
            Redraw(picture, blur);
        }
        if (effects.Relief > 0) ReliefPainter.Apply(picture, effects.Relief, scale);
        if (effects.OutlineWidth > 0) AddOutline(picture, effects.OutlineWidth * scale, effects.Outline);
        if (effects.Cast.A > 0) CastPainter.Apply(picture, effects, scale);
        if (effects.Shadow.A > 0)
        {
            float blur = effects.ShadowBlur * scale;
            using var shadow = SKImageFilter.CreateDropShadow(0, effects.ShadowDrop * scale, blur, blur, ToSkia(effects.Shadow));
            Redraw(picture, shadow);
        }
    }

    static void Redraw(SKBitmap picture, SKImageFilter filter)
    {
        // The canvas clears the picture itself, so the filter has to read from a copy.
        using var copy = picture.Copy();
        using var canvas = new SKCanvas(picture);
        using var paint = new SKPaint { ImageFilter = filter };
        canvas.Clear();
        canvas.DrawBitmap(copy, 0, 0, SKSamplingOptions.Default, paint);
    }

    /// <summary>Adds an outline of constant width behind the picture.</summary>
    static void AddOutline(SKBitmap picture, float width, Color color)
    {
        var pixels = picture.GetPixelSpan();
        byte[] alpha = new byte[picture.Width * picture.Height];
        for (int i = 0; i < alpha.Length; i++) alpha[i] = pixels[i * 4 + 3] < Solid ? (byte)0 : (byte)255;
        float[] distances = DistanceField.Outside(alpha, picture.Width, picture.Height);
        for (int i = 0; i < alpha.Length; i++)
        {
            // With a width of 4, cover is 1 up to distance 3.5, 0.5 at 4 and 0 from 4.5 on. The
            // last factor keeps only the share that the pixel leaves open, which puts the outline
            // behind the picture and alpha at 255 at most.
            float cover = Math.Clamp(width + 0.5f - distances[i], 0, 1) * color.A * (1 - pixels[i * 4 + 3] / 255f);
            if (cover <= 0) continue;
            pixels[i * 4] += (byte)(color.R * cover * 255);
            pixels[i * 4 + 1] += (byte)(color.G * cover * 255);
            pixels[i * 4 + 2] += (byte)(color.B * cover * 255);
            pixels[i * 4 + 3] += (byte)(cover * 255);
        }
    }

    /// <summary>The tint replaces all colours of medium brightness, and fades to black and white from there.</summary>
    static void Tint(Span<byte> pixels, Color tint)
    {
        float own = Brightness(tint.R, tint.G, tint.B);
        for (int i = 0; i < pixels.Length; i += 4)
        {
            float alpha = pixels[i + 3] / 255f;
            if (alpha == 0) continue;
            // Dividing by alpha undoes the premultiplication: a grey of 64 at alpha 0.5 has a
            // brightness of about 0.5.
            float light = Brightness(pixels[i], pixels[i + 1], pixels[i + 2]) / 255 / alpha;
            // For a tint of brightness 0.4, light 0.2 halves the tint and 0.7 goes halfway to
            // white. The minimum avoids a division by zero for a white tint.
            var color = light < own ? tint * (light / own) : Color.Lerp(tint, Color.White, (light - own) / Math.Max(1 - own, 0.001f));
            pixels[i] = (byte)(color.R * alpha * 255);
            pixels[i + 1] = (byte)(color.G * alpha * 255);
            pixels[i + 2] = (byte)(color.B * alpha * 255);
        }
    }

    static float Brightness(float red, float green, float blue) => 0.299f * red + 0.587f * green + 0.114f * blue;

    static SKColor ToSkia(Color color)
    {
        uint packed = color.Pack();
        return new SKColor((byte)packed, (byte)(packed >> 8), (byte)(packed >> 16), (byte)(packed >> 24));
    }
}
