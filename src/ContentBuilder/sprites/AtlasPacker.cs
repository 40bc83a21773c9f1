using System.Numerics;
using builder.painting;
using engine;
using engine.content;
using Drawn = (builder.sprites.SpriteRecipe Recipe, builder.sprites.RecipeFile File, builder.painting.SpritePixels Pixels);

namespace builder.sprites;

/// <summary>Packs the sprites of a group, or of each of its pages, closely into textures: from tallest to flattest, each as far up as possible.</summary>
public sealed class AtlasPacker
{
    /// <summary>Largest edge of a texture. Sprites without a page are rarely seen together: smaller textures load fewer of them unnecessarily.</summary>
    const int Edge = 2048, EdgeWithoutPage = 1024;

    /// <summary>Prevents smaller versions of the texture from mixing neighbouring sprites.</summary>
    const int Gap = 8;

    /// <summary>Difference between the widths that are tried for the textures of a page.</summary>
    const int WidthStep = 128;

    readonly List<(byte[] Pixels, int Width, int Height)> _textures = [];
    readonly List<SpriteEntry> _entries = [];

    public IReadOnlyList<SpriteEntry> Entries => _entries;

    /// <summary>Pixels and size of every texture.</summary>
    public IReadOnlyList<(byte[] Pixels, int Width, int Height)> Textures => _textures;

    public void Pack(IEnumerable<Drawn> sprites)
    {
        foreach (var page in sprites.GroupBy(static sprite => sprite.Recipe.Page).OrderBy(static page => page.Key, StringComparer.Ordinal))
            PackTogether(page, page.Key == "" ? EdgeWithoutPage : Edge);
    }

    void PackTogether(IEnumerable<Drawn> sprites, int edge)
    {
        var small = new List<Drawn>();
        foreach (var (recipe, file, pixels) in sprites.OrderByDescending(static sprite => sprite.Pixels.Height)
            .ThenBy(static sprite => sprite.Recipe.Name, StringComparer.Ordinal))
        {
            if (!recipe.StandsAlone && pixels.Width + 2 * Gap <= edge && pixels.Height + 2 * Gap <= edge)
            {
                small.Add((recipe, file, pixels));
                continue;
            }
            _entries.Add(Describe(recipe, file, pixels, _textures.Count, 0, 0));
            _textures.Add((pixels.Bytes, pixels.Width, pixels.Height));
        }
        if (small.Count == 0) return;
        int widest = small.Max(static sprite => sprite.Pixels.Width) + 2 * Gap;
        var sheets = Enumerable.Range(1, edge / WidthStep).Select(static steps => steps * WidthStep).Where(width => width >= widest)
            .Select(width => Arrange(small, width, edge)).MinBy(static sheets => sheets.Sum(static sheet => sheet.Width * sheet.Height))!;
        sheets.ForEach(Add);
    }

    static List<Sheet> Arrange(List<Drawn> sprites, int width, int height)
    {
        var sheets = new List<Sheet>();
        foreach (var sprite in sprites)
        {
            if (sheets.Exists(sheet => sheet.TryAdd(sprite))) continue;
            var next = new Sheet(width, height);
            next.TryAdd(sprite);
            sheets.Add(next);
        }
        return sheets;
    }

    void Add(Sheet sheet)
    {
        byte[] page = new byte[sheet.Width * sheet.Height * 4];
        foreach (var ((recipe, file, pixels), x, y) in sheet.Sprites)
        {
            Copy(pixels, page, sheet.Width, x, y);
            _entries.Add(Describe(recipe, file, pixels, _textures.Count, x, y));
        }
        _textures.Add((page, sheet.Width, sheet.Height));
    }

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

    /// <summary>
    /// A texture that is being filled. Places and sizes are multiples of the gap, so that every sprite also starts at a whole pixel in the next smaller
    /// versions.
    /// </summary>
    sealed class Sheet(int width, int height)
    {
        /// <summary>The filled height of every column.</summary>
        readonly int[] _columns = new int[width / Gap - 1];

        public readonly List<(Drawn Sprite, int X, int Y)> Sprites = [];

        public int Width => Widen((Array.FindLastIndex(_columns, static height => height > 0) + 2) * Gap);
        public int Height => Widen((_columns.Max() + 1) * Gap);

        public bool TryAdd(Drawn sprite)
        {
            int columns = CountGaps(sprite.Pixels.Width), rows = CountGaps(sprite.Pixels.Height);
            int left = Enumerable.Range(0, _columns.Length - columns + 1).MinBy(left => GetTop(left, columns)), top = GetTop(left, columns);
            if ((top + rows + 1) * Gap > height) return false;
            _columns.AsSpan(left, columns).Fill(top + rows);
            Sprites.Add((sprite, (left + 1) * Gap, (top + 1) * Gap));
            return true;
        }

        /// <summary>
        /// Avoids powers of two. Some drivers compile every shader once for them and once for all other sizes, and the player would notice the pause.
        /// </summary>
        static int Widen(int edge) => int.IsPow2(edge) ? edge + Gap : edge;

        int GetTop(int left, int columns)
        {
            int top = 0;
            foreach (int height in _columns.AsSpan(left, columns)) top = Math.Max(top, height);
            return top;
        }

        /// <summary>Includes the gap to the next sprite.</summary>
        static int CountGaps(int size) => (size + 2 * Gap - 1) / Gap;
    }
}
