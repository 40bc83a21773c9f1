/*
 * Renders the letters of several fonts into one shared texture and adds it to a group together
 * with the font descriptions. Run checks the font list and then gets the product from the cache,
 * with Draw to make it. In Draw, the order matters: each Face adds its Letters to a common list,
 * the letters calculate their fields, and Place gives them positions, which both the copying of
 * pixels and the descriptions need. The product is a serialized GroupFile followed by the raw
 * pixels, and Run takes it apart again.
 */
using System.Numerics;
using System.Text;
using System.Xml.Linq;
using engine;
using engine.content;
using engine.text;
using SkiaSharp;

namespace builder.fonts;

/// <summary>
/// Draws the fonts in <c>content/fonts.xml</c> as distance fields into one texture, so that texts of several weights are drawn together.
/// </summary>
sealed class FontStep(string content, Cache cache, Report report)
{
    /// <summary>Height in pixels at which a letter is drawn before its distance field is made.</summary>
    const int Resolution = 64;

    /// <summary>Large enough for outlines and glows of a fifth of the letter size, including their soft edges.</summary>
    const float FieldRange = 0.5f;
    /// <summary>
    /// The margin is half the range, 0.5 / 2 * 64 = 16 pixels, which is just where the field has
    /// faded to 0 outside a letter.
    /// </summary>
    const int Width = 4096, Margin = (int)(FieldRange / 2 * Resolution);

    /// <summary>Latin with accents, Greek letters used as signs, Cyrillic, punctuation and signs.</summary>
    static readonly (int First, int Last)[] Ranges =
        [
            (0x20, 0x7e), (0xa0, 0x17f), (0x218, 0x21b), (0x400, 0x45f), (0x490, 0x491), (0x2010, 0x2026), (0x2030, 0x203a), (0x20a0, 0x20bf),
            (0x2116, 0x2122), (0x2190, 0x2193), (0x2200, 0x2265),
        ];

    readonly string _file = Path.Combine(content, "fonts.xml");
    readonly string _packages = Path.Combine(content, Packages.Folder);

    public void Run(GroupDraft group)
    {
        if (!File.Exists(_file) || Xml.Load(_file, report) is not { } root) return;
        var fonts = root.Elements().ToArray();
        foreach (var font in fonts) Check(font, fonts);
        // From here on, PathOf and Draw rely on the attributes and files that Check has looked
        // for.
        if (!report.IsClean) return;

        string ingredients = root.ToString() + string.Concat(fonts.Select(font => new FileInfo(PathOf(font)).Length));
        byte[] product = cache.Get(typeof(FontStep), ingredients, () => Draw(fonts));
        var drawn = GroupFile.Read(product);
        group.Content.Fonts.AddRange(drawn.Fonts);
        group.Content.Textures.AddRange(drawn.Textures);
        // The pixels take one byte each and lie at the very end, so their count alone tells where
        // they start: a texture of 4096 x 512 is the last 2,097,152 bytes.
        group.Pixels.Add(product[^(drawn.Textures[0].Width * drawn.Textures[0].Height)..]);
    }

    string PathOf(XElement font) => Path.Combine(_packages, font.Attribute("file")!.Value);

    void Check(XElement font, XElement[] all)
    {
        if (font.Attribute("name") == null || font.Attribute("file") == null) report.Add(_file, font.Line, "a font needs a name and a file");
        else if (!File.Exists(PathOf(font))) report.Add(_file, font.Line, $"there is no {PathOf(font)}");
        foreach (string other in (string[])["fallback", "bold"])
            if (font.Attribute(other) is { } name && !all.Any(one => one.Attribute("name")?.Value == name.Value))
                report.Add(_file, font.Line, $"there is no font '{name.Value}'");
    }

    byte[] Draw(XElement[] fonts)
    {
        var letters = new List<Letter>();
        var faces = fonts.Select(font => new Face(font, PathOf(font), letters)).ToArray();
        // Each letter reads its own outline and writes to its own field, so no locks are needed.
        Parallel.ForEach(letters, ContentBuild.Threads, static letter => letter.Draw());
        int height = Place(letters);
        byte[] pixels = new byte[Width * height];
        foreach (var letter in letters) letter.CopyTo(pixels);

        var file = new GroupFile { Textures = [new TextureEntry("letters.pixels", Width, height, true)] };
        foreach (var face in faces) file.Fonts.Add(face.Describe());
        var stream = new MemoryStream();
        file.Write(stream);
        stream.Write(pixels);
        return stream.ToArray();
    }

    /// <summary>Arranges the letters in rows from tallest to flattest. Returns the total height.</summary>
    static int Place(List<Letter> letters)
    {
        int x = 0, y = 0, row = 0;
        foreach (var letter in letters.OrderByDescending(static letter => letter.Height))
        {
            // A letter that would cross the right edge starts a new row. Because of the sorting,
            // the first letter of a row is its tallest, and little height is wasted.
            if (x + letter.Width > Width) (x, y, row) = (0, y + row, 0);
            (letter.X, letter.Y) = (x, y);
            x += letter.Width;
            row = Math.Max(row, letter.Height);
        }
        // Rounds up to a multiple of 4: 1021 becomes 1024, while 1020 stays.
        return (y + row + 3) / 4 * 4;
    }

    sealed class Face
    {
        readonly XElement _source;
        readonly string _file;
        readonly List<(Rune Character, float Advance, Letter? Letter)> _characters = [];
        readonly Vector4 _metrics;

        public Face(XElement source, string file, List<Letter> letters)
        {
            (_source, _file) = (source, file);
            using var typeface = SKTypeface.FromFile(file);
            using var font = new SKFont(typeface, Resolution) { Hinting = SKFontHinting.None, Subpixel = true, LinearMetrics = true };
            var metrics = font.Metrics;
            // Skia's y axis points down, so the ascent is negative and changes its sign here. The
            // third value is the line height. The division turns pixels into shares of the letter
            // size.
            _metrics = new Vector4(-metrics.Ascent, metrics.Descent, metrics.Descent - metrics.Ascent + metrics.Leading, metrics.CapHeight) / Resolution;
            foreach (var (first, last) in Ranges)
                for (int code = first; code <= last; code++)
                {
                    ushort glyph = font.GetGlyph(code);
                    // Glyph 0 means that the font lacks this character, so it gets no entry.
                    if (glyph == 0) continue;
                    using var path = font.GetGlyphPath(glyph);
                    // A space has no outline and needs no room in the texture, but it still gets
                    // an entry because its advance moves the text on.
                    var letter = path == null || path.IsEmpty ? null : new Letter(path);
                    if (letter != null) letters.Add(letter);
                    _characters.Add((new Rune(code), font.GetGlyphWidths([glyph])[0] / Resolution, letter));
                }
        }

        public FontEntry Describe() => new(
            _source.Attribute("name")!.Value, _source.Attribute("fallback")?.Value ?? "", _source.Attribute("bold")?.Value ?? "", 0, _metrics, FieldRange,
            [
                .. _characters.Select(
                    static one => KeyValuePair.Create(one.Character, new Glyph(one.Advance, one.Letter?.Box ?? default, one.Letter?.Pixels ?? default))),
            ],
            Kerning.Find(_file, _characters.Select(static one => one.Character)));
    }

    sealed class Letter
    {
        readonly Outline _outline;
        readonly int _left, _top;
        byte[] _field = [];

        public Letter(SKPath path)
        {
            // Overlapping strokes would leave seams inside the letter.
            using var simple = path.Simplify() ?? new SKPath(path);
            _outline = new Outline(simple);
            var bounds = simple.TightBounds;
            // Rounds outwards to whole pixels before adding the margin, so that nothing is cut
            // off. Bounds from 2.3 to 30.2 give a left edge of 2 - 16 = -14 and a width of 31 + 16
            // + 14 = 61.
            _left = (int)MathF.Floor(bounds.Left) - Margin;
            _top = (int)MathF.Floor(bounds.Top) - Margin;
            Width = (int)MathF.Ceiling(bounds.Right) + Margin - _left;
            Height = (int)MathF.Ceiling(bounds.Bottom) + Margin - _top;
        }

        public int Width { get; }
        public int Height { get; }
        public int X { get; set; }
        public int Y { get; set; }

        /// <summary>
        /// Changes from pixels with y pointing down to shares of the letter size with y pointing
        /// up, so the lower edge becomes the origin. With _top = -60 and a height of 80, it lies at
        /// (60 - 80) / 64 = -0.3125, below the baseline.
        /// </summary>
        public Rect Box => new(new Vector2(_left, -_top - Height) / Resolution, new Vector2(Width, Height) / Resolution);
        public Rect Pixels => new(X, Y, Width, Height);

        public void Draw()
        {
            _field = new byte[Width * Height];
            for (int y = 0; y < Height; y++)
            for (int x = 0; x < Width; x++)
            {
                // The half pixel moves the measurement to the middle of the pixel.
                float distance = _outline.Measure(new Vector2(_left + x + 0.5f, _top + y + 0.5f)) / Resolution;
                // The outline itself maps to 0.5 and is stored as 128. A point 8 pixels inside has
                // the distance 0.125 and gives 0.75 * 255, stored as 191; 16 pixels or more
                // outside give 0.
                _field[y * Width + x] = (byte)Math.Clamp(MathF.Round((0.5f + distance / FieldRange) * 255), 0, 255);
            }
        }

        public void CopyTo(byte[] texture)
        {
            // Goes row by row because the texture is wider than the letter. A bare Width would
            // mean the letter's own width here, hence the qualified name for the texture's.
            for (int y = 0; y < Height; y++) _field.AsSpan(y * Width, Width).CopyTo(texture.AsSpan((Y + y) * FontStep.Width + X));
        }
    }
}
