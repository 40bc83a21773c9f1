/*
 * Packs one hundred sprites of random size into shared textures, then reads the textures back to
 * check pixels, edges, sizes and wasted space. Draw fills a sprite with a single byte value from 1
 * to 100, so a pixel that comes from a neighbour or from unused space shows up as a wrong number.
 */
using System.Numerics;
using builder.painting;
using builder.sprites;

namespace tests;

public sealed class AtlasTests
{
    [Theory]
    [InlineData("")]
    [InlineData("together")]
    public void Sprites_share_textures_without_overlapping(string page)
    {
        var random = new Random(1);
        var file = new RecipeFile("atlas", false, []);
        // The fixed seed repeats the same sizes in both cases. Next(300) may return 0, so a sprite
        // without pixels can occur, which the edge check below must skip.
        var sprites = Enumerable.Range(1, 100).ToDictionary(static i => $"sprite {i}", i => Draw(random.Next(300), random.Next(300), (byte)i));
        var packer = new AtlasPacker();
        packer.Pack(sprites.Select(sprite => (new SpriteRecipe(sprite.Key, new Vector2(300), [], default!) { Page = page }, file, sprite.Value)));

        Assert.Equal(sprites.Count, packer.Entries.Count);
        foreach (var entry in packer.Entries)
        {
            var (pixels, width, _) = packer.Textures[entry.Texture];
            var (left, top) = ((int)entry.Pixels.Left, (int)entry.Pixels.Bottom);
            var drawn = sprites[entry.Name];
            for (int y = 0; y < drawn.Height; y++)
                Assert.Equal(drawn.Row(y), pixels.AsSpan(((top + y) * width + left) * 4, drawn.Width * 4));
            if (drawn.Bytes.Length == 0) continue;
            // Sprites placed edge to edge show no seam.
            foreach (var (x, y) in new[] { (left - 1, top - 1), (left + drawn.Width, top + drawn.Height) })
                Assert.Equal(drawn.Bytes[0], pixels[(y * width + x) * 4]);
        }
        double used = sprites.Values.Sum(static sprite => sprite.Bytes.Length);
        Assert.DoesNotContain(packer.Textures, static texture => int.IsPow2(texture.Width) || int.IsPow2(texture.Height));
        // Both sums count bytes at four per pixel, so at least 70% of the texture area holds
        // sprites.
        Assert.InRange(used / packer.Textures.Sum(static texture => texture.Pixels.Length), 0.7, 1);
    }

    static SpritePixels Draw(int width, int height, byte color)
    {
        byte[] pixels = new byte[width * height * 4];
        Array.Fill(pixels, color);
        return new SpritePixels(0, 0, width, height, pixels);
    }
}
