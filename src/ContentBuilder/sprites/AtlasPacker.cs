using System.Numerics;
using builder.painting;
using engine;
using engine.content;

namespace builder.sprites;

/// <summary>Puts the sprites of a group into as few textures as they fit, row by row from the tallest to the flattest.</summary>
public sealed class AtlasPacker
{
    const int Edge = 2048;

    /// <summary>Keeps smaller versions of the texture from mixing neighbours.</summary>
    const int Gap = 8;

    readonly List<(byte[] Pixels, int Width, int Height)> _textures = [];
    readonly List<SpriteEntry> _entries = [];

    public IReadOnlyList<SpriteEntry> Entries => _entries;

    /// <summary>Pixels and size of every texture.</summary>
    public IReadOnlyList<(byte[] Pixels, int Width, int Height)> Textures => _textures;

    public void Pack(IEnumerable<(SpriteRecipe Recipe, RecipeFile File, SpritePixels Pixels)> sprites)
    {
        byte[] page = [];
        int x = 0, y = 0, row = 0, used = 0;
        foreach (var (recipe, file, pixels) in sprites.OrderByDescending(static sprite => sprite.Pixels.Height).ThenBy(static sprite => sprite.Recipe.Name, StringComparer.Ordinal))
        {
            if (recipe.StandsAlone || pixels.Width + 2 * Gap > Edge || pixels.Height + 2 * Gap > Edge)
            {
                _textures.Add((pixels.Bytes, pixels.Width, pixels.Height));
                _entries.Add(Describe(recipe, file, pixels, -_textures.Count, 0, 0));
                continue;
            }
            if (x + pixels.Width + Gap > Edge) (x, y, row) = (0, y + row, 0);
            if (page.Length == 0 || y + pixels.Height + Gap > Edge)
            {
                Finish();
                page = new byte[Edge * Edge * 4];
                (x, y, row, used) = (0, 0, 0, 0);
            }
            Copy(pixels, page, x + Gap, y + Gap);
            _entries.Add(Describe(recipe, file, pixels, int.MaxValue, x + Gap, y + Gap));
            // Sizes are rounded up so that every sprite begins at a whole pixel in the next smaller versions too.
            x += RoundUp(pixels.Width + Gap);
            row = Math.Max(row, RoundUp(pixels.Height + Gap));
            used = y + row + Gap;
        }
        Finish();

        void Finish()
        {
            if (page.Length == 0) return;
            int height = Math.Min(Edge, RoundUp(used));
            _textures.Add((page[..(Edge * height * 4)], Edge, height));
            for (int i = 0; i < _entries.Count; i++)
                if (_entries[i].Texture == int.MaxValue) _entries[i] = _entries[i] with { Texture = _textures.Count - 1 };
        }
    }

    static int RoundUp(int size) => (size + Gap - 1) / Gap * Gap;

    static SpriteEntry Describe(SpriteRecipe recipe, RecipeFile file, SpritePixels pixels, int texture, int x, int y)
    {
        float density = recipe.Density;
        var size = new Vector2(pixels.Width, pixels.Height) / density;
        var covered = new Rect(new Vector2(pixels.Left / density, recipe.Size.Y - pixels.Top / density - size.Y), size);
        return new SpriteEntry(recipe.Name, file.Atlas, file.IsClosed, texture < 0 ? -texture - 1 : texture,
            new Rect(x, y, pixels.Width, pixels.Height), recipe.Size, covered, recipe.Pivot, recipe.Border);
    }

    /// <summary>The outermost pixels go on for one more, so that pictures that lie edge to edge show no seam.</summary>
    static void Copy(SpritePixels pixels, byte[] page, int left, int top)
    {
        if (pixels.Width == 0) return;
        for (int y = -1; y <= pixels.Height; y++)
        {
            var row = pixels.Row(Math.Clamp(y, 0, pixels.Height - 1));
            var to = page.AsSpan(((top + y) * Edge + left - 1) * 4, (pixels.Width + 2) * 4);
            row.CopyTo(to[4..]);
            row[..4].CopyTo(to);
            row[^4..].CopyTo(to[^4..]);
        }
    }
}
