using System.Globalization;
using System.Runtime.InteropServices;
using System.Text.RegularExpressions;
using engine;
using SkiaSharp;
using Svg.Skia;

namespace builder.sprites;

/// <summary>Draws sprites four times as large as they are needed and scales them down: at small sizes the filters fringe.</summary>
public sealed partial class SpritePainter(PictureSet pictures)
{
    const int Scale = 4;

    /// <summary>Opacity from which a pixel belongs to the shape that gets an outline; many pictures glow a little beyond theirs.</summary>
    const int Solid = 90;

    /// <summary>Large backgrounds are soft anyway.</summary>
    const int LargeArea = 1_000_000, LargeScale = 2;

    /// <summary>What sticks out of a sprite's size further than this is cut off.</summary>
    const int Margin = 40;

    public SpritePixels Paint(SpriteRecipe recipe)
    {
        int density = recipe.Density, scale = recipe.Size.X * recipe.Size.Y > LargeArea ? LargeScale : Scale;
        scale = Math.Max(scale, density);
        float reach = recipe.Effects.Reach + recipe.Layers.Max(static layer => layer.Effects.Reach);
        int margin = recipe.StandsAlone ? 0 : Margin + (int)MathF.Ceiling(reach);
        int width = (int)MathF.Ceiling(recipe.Size.X) + 2 * margin, height = (int)MathF.Ceiling(recipe.Size.Y) + 2 * margin;

        using var whole = new SKBitmap(new SKImageInfo(width * scale, height * scale, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(whole))
        {
            foreach (var layer in recipe.Layers) Draw(layer, canvas, whole.Info, scale, margin);
        }
        if (!recipe.Effects.AreNone) Apply(recipe.Effects, whole, scale);
        return Shrink(whole, scale / density, margin * density);
    }

    void Draw(Layer layer, SKCanvas canvas, SKImageInfo size, int scale, int margin)
    {
        if (layer.Effects.AreNone)
        {
            DrawSvg(layer.Svg, canvas, scale, margin);
            return;
        }
        using var alone = new SKBitmap(size);
        using (var own = new SKCanvas(alone)) DrawSvg(layer.Svg, own, scale, margin);
        Apply(layer.Effects, alone, scale);
        canvas.DrawBitmap(alone, 0, 0, SKSamplingOptions.Default);
    }

    void DrawSvg(string elements, SKCanvas canvas, int scale, int margin)
    {
        int count = 0;
        string body = PictureTag().Replace(elements, tag => ReadPicture(tag.Groups["name"].Value, ++count));
        using var svg = new SKSvg();
        var picture = svg.FromSvg($"<svg xmlns=\"http://www.w3.org/2000/svg\" xmlns:xlink=\"http://www.w3.org/1999/xlink\">{body}</svg>");
        if (picture == null) return;
        canvas.Save();
        canvas.Scale(scale);
        canvas.Translate(margin, margin);
        canvas.DrawPicture(picture);
        canvas.Restore();
    }

    /// <summary>The elements of a ready picture, fit to stand beside others in one drawing.</summary>
    string ReadPicture(string name, int number)
    {
        string own = Identifier().Replace(pictures.Find(name), found => $"{found.Value}_{number}");
        // The library takes the constant part of a colour matrix for a number up to 255 where SVG has shares.
        return ShadowColor().Replace(own, static part =>
            (double.Parse(part.Value, CultureInfo.InvariantCulture) / 255).ToString(CultureInfo.InvariantCulture));
    }

    static void Apply(Effects effects, SKBitmap picture, int scale)
    {
        if (effects.Tint is { } tint) Tint(picture.GetPixelSpan(), tint);
        if (effects.Blur > 0)
        {
            using var blur = SKImageFilter.CreateBlur(effects.Blur * scale, effects.Blur * scale, SKShaderTileMode.Clamp);
            Redraw(picture, blur);
        }
        if (effects.OutlineWidth > 0) AddOutline(picture, effects.OutlineWidth * scale, effects.Outline);
        if (effects.Shadow.A > 0)
        {
            float blur = effects.ShadowBlur * scale;
            using var shadow = SKImageFilter.CreateDropShadow(0, effects.ShadowDrop * scale, blur, blur, ToSkia(effects.Shadow));
            Redraw(picture, shadow);
        }
    }

    static void Redraw(SKBitmap picture, SKImageFilter filter)
    {
        using var copy = picture.Copy();
        using var canvas = new SKCanvas(picture);
        using var paint = new SKPaint { ImageFilter = filter };
        canvas.Clear();
        canvas.DrawBitmap(copy, 0, 0, SKSamplingOptions.Default, paint);
    }

    /// <summary>A contour of even width all around, laid below the picture.</summary>
    static void AddOutline(SKBitmap picture, float width, Color color)
    {
        var pixels = picture.GetPixelSpan();
        byte[] alpha = new byte[picture.Width * picture.Height];
        for (int i = 0; i < alpha.Length; i++) alpha[i] = pixels[i * 4 + 3] < Solid ? (byte)0 : (byte)255;
        float[] distances = DistanceField.Outside(alpha, picture.Width, picture.Height);
        for (int i = 0; i < alpha.Length; i++)
        {
            float cover = Math.Clamp(width + 0.5f - distances[i], 0, 1) * color.A * (1 - alpha[i] / 255f);
            if (cover <= 0) continue;
            pixels[i * 4] += (byte)(color.R * cover * 255);
            pixels[i * 4 + 1] += (byte)(color.G * cover * 255);
            pixels[i * 4 + 2] += (byte)(color.B * cover * 255);
            pixels[i * 4 + 3] += (byte)(cover * 255);
        }
    }

    /// <summary>The tint takes the place of all colours at middle brightness, and runs to black and white from there.</summary>
    static void Tint(Span<byte> pixels, Color tint)
    {
        float own = Brightness(tint.R, tint.G, tint.B);
        for (int i = 0; i < pixels.Length; i += 4)
        {
            float alpha = pixels[i + 3] / 255f;
            if (alpha == 0) continue;
            float light = Brightness(pixels[i], pixels[i + 1], pixels[i + 2]) / 255 / alpha;
            var color = light < own ? tint * (light / own) : Color.Lerp(tint, Color.White, (light - own) / Math.Max(1 - own, 0.001f));
            pixels[i] = (byte)(color.R * alpha * 255);
            pixels[i + 1] = (byte)(color.G * alpha * 255);
            pixels[i + 2] = (byte)(color.B * alpha * 255);
        }
    }

    static float Brightness(float red, float green, float blue) => 0.299f * red + 0.587f * green + 0.114f * blue;

    /// <summary>Means of square blocks, without the empty margins.</summary>
    static SpritePixels Shrink(SKBitmap picture, int block, int margin)
    {
        int width = picture.Width / block, height = picture.Height / block;
        var from = MemoryMarshal.Cast<byte, uint>(picture.GetPixelSpan());
        byte[] small = new byte[width * height * 4];
        int left = width, top = height, right = 0, bottom = 0;
        for (int y = 0; y < height; y++)
        for (int x = 0; x < width; x++)
        {
            uint red = 0, green = 0, blue = 0, alpha = 0;
            for (int row = y * block; row < (y + 1) * block; row++)
                foreach (uint pixel in from.Slice(row * picture.Width + x * block, block))
                {
                    red += pixel & 255;
                    green += pixel >> 8 & 255;
                    blue += pixel >> 16 & 255;
                    alpha += pixel >> 24;
                }
            uint count = (uint)(block * block), half = count / 2;
            if (alpha + half < count) continue;
            int to = (y * width + x) * 4;
            small[to] = (byte)((red + half) / count);
            small[to + 1] = (byte)((green + half) / count);
            small[to + 2] = (byte)((blue + half) / count);
            small[to + 3] = (byte)((alpha + half) / count);
            (left, top, right, bottom) = (Math.Min(left, x), Math.Min(top, y), Math.Max(right, x + 1), Math.Max(bottom, y + 1));
        }
        if (right == 0) return new SpritePixels(0, 0, 0, 0, []);
        byte[] cut = new byte[(right - left) * (bottom - top) * 4];
        for (int y = top; y < bottom; y++)
            small.AsSpan((y * width + left) * 4, (right - left) * 4).CopyTo(cut.AsSpan((y - top) * (right - left) * 4));
        return new SpritePixels(left - margin, top - margin, right - left, bottom - top, cut);
    }

    static SKColor ToSkia(Color color)
    {
        uint packed = color.Pack();
        return new SKColor((byte)packed, (byte)(packed >> 8), (byte)(packed >> 16), (byte)(packed >> 24));
    }

    [GeneratedRegex("<picture name=\"(?<name>[^\"]+)\" */>")]
    private static partial Regex PictureTag();

    /// <summary>Red, green and blue of a colour matrix that paints everything in one colour.</summary>
    [GeneratedRegex("""(?<=values="0 0 0 0 (?:\S+ 0 0 0 0 ){0,2})[\d.]+(?= 0 0 0 )""")]
    private static partial Regex ShadowColor();

    /// <summary>Names that a picture gives to its own gradients and filters, where they are given and where they are used.</summary>
    [GeneratedRegex("""(?<=\bid="|url\(#|href="#)[\w-]+""")]
    private static partial Regex Identifier();
}
