/*
 * Works on the files of a finished build, not on the recipes. Save first gives each chosen sprite
 * a place, because the height of the picture depends on the last row, and only then creates the
 * bitmap and draws. Load and ToSkia translate the engine's textures and rectangles for Skia.
 */
using engine;
using engine.content;
using SkiaSharp;

namespace builder;

/// <summary>Draws all sprites of a group with their names into one picture.</summary>
static class ContactSheet
{
    const int Width = 1920, Gap = 34, Caption = 22;

    public static void Save(string content, string group, string file, string names = "")
    {
        string folder = Path.Combine(content, group);
        var drawn = GroupFile.Read(File.ReadAllBytes(Path.Combine(folder, GroupEntry.MainFile)));
        var textures = drawn.Textures.Select(texture => Load(folder, texture)).ToArray();
        var places = new List<(SpriteEntry Sprite, float X, float Y)>();
        float x = Gap, y = Gap, row = 0;
        foreach (var sprite in drawn.Sprites.Where(sprite => $"{sprite.Atlas}/{sprite.Name}".Contains(names))
            .OrderBy(static sprite => sprite.Atlas).ThenBy(static sprite => sprite.Size.Y).ThenBy(static sprite => sprite.Name))
        {
            // Starts a new row when the sprite would cross the right edge: at x = 1600, a width of
            // 300 gives 1600 + 300 + 34 = 1934 > 1920. The second condition keeps a sprite wider
            // than the sheet from leaving an empty row above it.
            if (x + sprite.Size.X + Gap > Width && x > Gap) (x, y, row) = (Gap, y + row + Gap + Caption, 0);
            places.Add((sprite, x, y));
            x += Math.Max(sprite.Size.X, 90) + Gap;
            row = Math.Max(row, sprite.Size.Y);
        }

        using var sheet = new SKBitmap(new SKImageInfo(Width, (int)(y + row + Gap + Caption), SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(sheet);
        canvas.Clear(new SKColor(0x7d, 0xa9, 0xd0));
        using var font = new SKFont(SKTypeface.FromFile("content/node_modules/@expo-google-fonts/nunito/600SemiBold/Nunito_600SemiBold.ttf"), 15);
        using var ink = new SKPaint { Color = new SKColor(0x10, 0x1f, 0x45), IsAntialias = true };
        foreach (var (sprite, left, top) in places)
        {
            var (pixels, covered) = (sprite.Pixels, sprite.Covered);
            // Covered counts upwards from the sprite's lower edge, but the sheet counts downwards.
            // With a height of 100 and a covered part from 10 to 80, drawing starts 20 below the
            // top and ends at 90.
            float upper = top + sprite.Size.Y - covered.Top;
            canvas.DrawBitmap(textures[sprite.Texture], ToSkia(pixels),
                new SKRect(left + covered.Left, upper, left + covered.Right, upper + covered.Height),
                new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Nearest));
            canvas.DrawText(sprite.Name, left, top + sprite.Size.Y + Caption, SKTextAlign.Left, font, ink);
        }
        using var png = sheet.Encode(SKEncodedImageFormat.Png, 90);
        File.WriteAllBytes(file, png.ToArray());
        foreach (var texture in textures) texture.Dispose();
    }

    public static SKBitmap Load(string folder, TextureEntry texture)
    {
        // The format decides the length of the span that is filled below: one byte for each pixel
        // of a distance field, otherwise four.
        var format = texture.IsDistanceField ? SKColorType.Gray8 : SKColorType.Rgba8888;
        var bitmap = new SKBitmap(new SKImageInfo(texture.Width, texture.Height, format, SKAlphaType.Premul));
        PackedPixels.Unpack(File.ReadAllBytes(Path.Combine(folder, texture.File)), bitmap.GetPixelSpan());
        return bitmap;
    }

    /// <summary>
    /// Bottom is the smaller row number in a texture, and Skia wants the smaller one first.
    /// </summary>
    public static SKRect ToSkia(Rect rect) => new(rect.Left, rect.Bottom, rect.Right, rect.Top);
}
