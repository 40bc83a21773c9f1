using System.Globalization;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text.RegularExpressions;
using builder.sprites;
using SkiaSharp;
using Svg.Skia;

namespace builder.painting;

/// <summary>Draws sprites at four times their size and scales them down, because filters leave fringes at small sizes.</summary>
public sealed partial class SpritePainter(PictureSet pictures)
{
    const int Scale = 4;

    /// <summary>From these areas on, half that scale or none is used: filters are slow on large pictures, and leave fewer fringes.</summary>
    const int LargeArea = 200_000, HugeArea = 1_000_000;

    /// <summary>Anything that extends further beyond a sprite's size is cut off. Filters may add a little to the drawing.</summary>
    const int MostOutside = 90, FilterReach = 5;

    /// <summary>The same for shadows cast by the sun.</summary>
    const int MostThrown = 170;

    public SpritePixels Paint(SpriteRecipe recipe)
    {
        int density = recipe.Density;
        float area = recipe.Size.X * recipe.Size.Y;
        int scale = Math.Max(density, area > HugeArea ? 1 : area > LargeArea ? Scale / 2 : Scale);
        var drawings = recipe.Layers.Select(layer => (Svg: Read(layer.Svg), layer.Effects)).ToArray();
        var (left, top, right, bottom) = recipe.StandsAlone ? default : FindMargins(recipe, drawings);
        var size = new SKImageInfo(
            ((int)MathF.Ceiling(recipe.Size.X) + left + right) * scale, ((int)MathF.Ceiling(recipe.Size.Y) + top + bottom) * scale,
            SKColorType.Rgba8888, SKAlphaType.Premul);

        using var whole = new SKBitmap(size);
        using (var canvas = new SKCanvas(whole))
        {
            foreach (var (svg, effects) in drawings)
            {
                if (effects.AreNone) Draw(svg, canvas);
                else
                {
                    using var alone = new SKBitmap(size);
                    using (var own = new SKCanvas(alone)) Draw(svg, own);
                    EffectPainter.Apply(effects, alone, scale);
                    canvas.DrawBitmap(alone, 0, 0, SKSamplingOptions.Default);
                }
                svg.Dispose();
            }
        }
        EffectPainter.Apply(recipe.Effects, whole, scale);
        return Shrink(whole, scale / density, left * density, top * density);

        void Draw(SKSvg svg, SKCanvas canvas)
        {
            canvas.Scale(scale);
            canvas.Translate(left, top);
            canvas.DrawPicture(svg.Picture);
            canvas.ResetMatrix();
        }
    }

    /// <summary>Returns how far the drawings and their shadows extend beyond the sprite's size.</summary>
    static (int Left, int Top, int Right, int Bottom) FindMargins(SpriteRecipe recipe, (SKSvg Svg, Effects Effects)[] drawings)
    {
        Vector2 before = default, behind = default, thrownBefore = default, thrownBehind = default;
        foreach (var (svg, effects) in drawings)
        {
            if (svg.Picture is not { } picture) continue;
            var (bounds, reach) = (picture.CullRect, new Vector2(effects.Reach + recipe.Effects.Reach + FilterReach));
            before = Vector2.Max(before, reach - new Vector2(bounds.Left, bounds.Top));
            behind = Vector2.Max(behind, reach + new Vector2(bounds.Right, bounds.Bottom) - recipe.Size);
            var thrown = CastPainter.FindReach(effects.Cast.A > 0 ? effects : recipe.Effects, bounds.Height);
            thrownBefore = Vector2.Max(thrownBefore, -thrown - new Vector2(bounds.Left, bounds.Top));
            thrownBehind = Vector2.Max(thrownBehind, thrown + new Vector2(bounds.Right, bounds.Bottom) - recipe.Size);
        }
        return (Limit(before.X, thrownBefore.X), Limit(before.Y, 0), Limit(behind.X, thrownBehind.X), Limit(behind.Y, thrownBehind.Y));

        static int Limit(float margin, float thrown) => (int)MathF.Ceiling(Math.Max(Math.Clamp(margin, 0, MostOutside), Math.Clamp(thrown, 0, MostThrown)));
    }

    SKSvg Read(string elements)
    {
        int count = 0;
        string body = PictureTag().Replace(elements, tag => ReadPicture(tag.Groups["name"].Value, ++count));
        var svg = new SKSvg();
        svg.FromSvg($"<svg xmlns=\"http://www.w3.org/2000/svg\" xmlns:xlink=\"http://www.w3.org/1999/xlink\">{body}</svg>");
        return svg;
    }

    /// <summary>Returns the elements of a ready picture, adjusted for use next to others in one drawing.</summary>
    string ReadPicture(string name, int number)
    {
        string own = Identifier().Replace(pictures.Find(name), found => $"{found.Value}_{number}");
        // The drawing library expects the constant part of a colour matrix as a number up to 255, while SVG uses shares.
        return ShadowColor().Replace(own, static part =>
            (double.Parse(part.Value, CultureInfo.InvariantCulture) / 255).ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>Averages square blocks and removes empty margins.</summary>
    static SpritePixels Shrink(SKBitmap picture, int block, int before, int above)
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
        return new SpritePixels(left - before, top - above, right - left, bottom - top, cut);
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
