using System.Numerics;
using builder.painting;
using engine;
using engine.content;

namespace builder.sprites;

/// <summary>Packs the sprites of a group, or of each of its pages, into as few textures as possible: row by row, from tallest to flattest.</summary>
public sealed class AtlasPacker
{
    const int Edge = 2048;

    /// <summary>Prevents smaller versions of the texture from mixing neighbouring sprites.</summary>
    const int Gap = 8;

    readonly List<(byte[] Pixels, int Width, int Height)> _textures = [];
    readonly List<SpriteEntry> _entries = [];

    public IReadOnlyList<SpriteEntry> Entries => _entries;

    /// <summary>Pixels and size of every texture.</summary>
    public IReadOnlyList<(byte[] Pixels, int Width, int Height)> Textures => _textures;

    public void Pack(IEnumerable<(SpriteRecipe Recipe, RecipeFile File, SpritePixels Pixels)> sprites)
    {
        foreach (var page in sprites.GroupBy(static sprite => sprite.Recipe.Page).OrderBy(static page => page.Key, StringComparer.Ordinal)) PackTogether(page);
    }

    void PackTogether(IEnumerable<(SpriteRecipe Recipe, RecipeFile File, SpritePixels Pixels)> sprites)
    {
        var sheets = new List<Sheet>();
        var rows = new List<Row>();
        foreach (var (recipe, file, pixels) in sprites.OrderByDescending(static sprite => sprite.Pixels.Height)
            .ThenBy(static sprite => sprite.Recipe.Name, StringComparer.Ordinal))
        {
            if (recipe.StandsAlone || pixels.Width + 2 * Gap > Edge || pixels.Height + 2 * Gap > Edge)
            {
                _entries.Add(Describe(recipe, file, pixels, _textures.Count, 0, 0));
                _textures.Add((pixels.Bytes, pixels.Width, pixels.Height));
                continue;
            }
            // Sizes are rounded up so that every sprite also starts at a whole pixel in the next smaller versions.
            int width = RoundUp(pixels.Width + Gap), height = RoundUp(pixels.Height + Gap);
            var row = rows.Find(row => row.Width + width + Gap <= Edge);
            if (row == null)
            {
                var sheet = sheets.Find(sheet => sheet.Height + height + Gap <= Edge);
                if (sheet == null) sheets.Add(sheet = new Sheet());
                rows.Add(row = new Row(sheet, sheet.Height));
                sheet.Height += height;
            }
            row.Sheet.Sprites.Add((recipe, file, pixels, row.Width + Gap, row.Top + Gap));
            row.Width += width;
            row.Sheet.Width = Math.Max(row.Sheet.Width, row.Width);
        }
        sheets.ForEach(Add);
    }

    void Add(Sheet sheet)
    {
        int width = sheet.Width + Gap, height = sheet.Height + Gap;
        byte[] page = new byte[width * height * 4];
        foreach (var (recipe, file, pixels, x, y) in sheet.Sprites)
        {
            Copy(pixels, page, width, x, y);
            _entries.Add(Describe(recipe, file, pixels, _textures.Count, x, y));
        }
        _textures.Add((page, width, height));
    }

    static int RoundUp(int size) => (size + Gap - 1) / Gap * Gap;

    static SpriteEntry Describe(SpriteRecipe recipe, RecipeFile file, SpritePixels pixels, int texture, int x, int y)
    {
        float density = recipe.Density;
        var size = new Vector2(pixels.Width, pixels.Height) / density;
        var covered = new Rect(new Vector2(pixels.Left / density, recipe.Size.Y - pixels.Top / density - size.Y), size);
        return new SpriteEntry(recipe.Name, file.Atlas, file.IsClosed, texture,
            new Rect(x, y, pixels.Width, pixels.Height), recipe.Size, covered, recipe.Pivot, recipe.Border);
    }

    /// <summary>Repeats the outermost pixels once, so that pictures placed edge to edge show no seam.</summary>
    static void Copy(SpritePixels pixels, byte[] page, int pageWidth, int left, int top)
    {
        if (pixels.Width == 0) return;
        for (int y = -1; y <= pixels.Height; y++)
        {
            var row = pixels.Row(Math.Clamp(y, 0, pixels.Height - 1));
            var to = page.AsSpan(((top + y) * pageWidth + left - 1) * 4, (pixels.Width + 2) * 4);
            row.CopyTo(to[4..]);
            row[..4].CopyTo(to);
            row[^4..].CopyTo(to[^4..]);
        }
    }

    /// <summary>A texture that is being filled.</summary>
    sealed class Sheet
    {
        public readonly List<(SpriteRecipe Recipe, RecipeFile File, SpritePixels Pixels, int X, int Y)> Sprites = [];
        public int Width, Height;
    }

    sealed class Row(Sheet sheet, int top)
    {
        public readonly Sheet Sheet = sheet;
        public readonly int Top = top;
        public int Width;
    }
}
