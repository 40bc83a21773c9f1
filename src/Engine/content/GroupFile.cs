/*
 * Defines the main file of a group and converts it to and from bytes. Write puts down five counted
 * lists in the order textures, sprites, fonts, texts, records, and Read takes them back in that
 * order. The format has no field names or version, so a change to what Write or WriteFont stores
 * needs the matching change in Read or ReadFont. ContentGroup has the bytes checked against the
 * catalogue's hash before it passes them to Read, and builds the assets from the result.
 */
using System.Numerics;
using System.Text;
using engine.text;

namespace engine.content;

/// <summary>A texture whose pixels are in a file of their own.</summary>
public sealed record TextureEntry(string File, int Width, int Height, bool IsDistanceField);

/// <param name="Atlas">The atlas that it belongs to. Names that are only unique within an atlas can only be found there.</param>
/// <param name="Texture">Index in the group's textures.</param>
public sealed record SpriteEntry(
    string Name, string Atlas, bool IsOnlyInAtlas, int Texture, Rect Pixels, Vector2 Size, Rect Covered, Vector2 Pivot, Vector4 Border)
{
    public bool IsOpaque { get; init; }
}

/// <param name="Metrics">Ascent, descent, line height and height of capitals.</param>
public sealed record FontEntry(
    string Name, string Fallback, string Bold, int Texture, Vector4 Metrics, float FieldRange,
    IReadOnlyList<KeyValuePair<Rune, Glyph>> Glyphs, IReadOnlyList<KeyValuePair<(Rune, Rune), float>> Kerning);

/// <summary>Everything in a group except pixels, sounds and views: one file, which is read within a few milliseconds.</summary>
public sealed class GroupFile
{
    /// <summary>
    /// Sprites and fonts refer to these by position, so removing or moving a texture changes what
    /// their indexes mean. Read does not check the indexes; one beyond the end makes
    /// ContentGroup.Load throw.
    /// </summary>
    public List<TextureEntry> Textures { get; init; } = [];
    public List<SpriteEntry> Sprites { get; init; } = [];
    public List<FontEntry> Fonts { get; init; } = [];

    /// <summary>Texts and records by name.</summary>
    public List<(string Name, string Text)> Texts { get; init; } = [];
    public List<(string Name, byte[] Bytes)> Records { get; init; } = [];

    public void Write(Stream stream)
    {
        // Disposing the writer flushes it, while leaveOpen keeps the stream usable for the caller.
        using var writer = new BinaryWriter(stream, Encoding.UTF8, leaveOpen: true);
        writer.WriteAll(Textures, static (to, texture) =>
        {
            to.Write(texture.File);
            to.Write(texture.Width);
            to.Write(texture.Height);
            to.Write(texture.IsDistanceField);
        });
        writer.WriteAll(Sprites, static (to, sprite) =>
        {
            to.Write(sprite.Name);
            to.Write(sprite.Atlas);
            to.Write(sprite.IsOnlyInAtlas);
            to.Write(sprite.Texture);
            to.Write(sprite.Pixels);
            to.Write(sprite.Size);
            to.Write(sprite.Covered);
            to.Write(sprite.Pivot);
            to.Write(sprite.Border);
            // Comes last because Read sets IsOpaque in an object initializer, which runs after the
            // constructor's arguments have been read.
            to.Write(sprite.IsOpaque);
        });
        writer.WriteAll(Fonts, WriteFont);
        writer.WriteAll(Texts, static (to, text) =>
        {
            to.Write(text.Name);
            to.Write(text.Text);
        });
        writer.WriteAll(Records, static (to, record) =>
        {
            to.Write(record.Name);
            // BinaryWriter puts a length before a string but not before a byte array, so Read
            // needs this number to know where the record ends.
            to.Write(record.Bytes.Length);
            to.Write(record.Bytes);
        });
    }

    /// <summary>
    /// Relies on C# evaluating arguments from left to right and initializers in the order written:
    /// reordering them would assign the stored values to the wrong members.
    /// </summary>
    public static GroupFile Read(byte[] bytes)
    {
        using var reader = new BinaryReader(new MemoryStream(bytes), Encoding.UTF8);
        return new GroupFile
        {
            Textures = reader.ReadAll(static from => new TextureEntry(from.ReadString(), from.ReadInt32(), from.ReadInt32(), from.ReadBoolean())),
            Sprites = reader.ReadAll(static from => new SpriteEntry(
                from.ReadString(), from.ReadString(), from.ReadBoolean(), from.ReadInt32(),
                from.ReadRect(), from.ReadVector2(), from.ReadRect(), from.ReadVector2(), from.ReadVector4()) { IsOpaque = from.ReadBoolean() }),
            Fonts = reader.ReadAll(ReadFont),
            Texts = reader.ReadAll(static from => (from.ReadString(), from.ReadString())),
            Records = reader.ReadAll(static from => (from.ReadString(), from.ReadBytes(from.ReadInt32()))),
        };
    }

    static void WriteFont(BinaryWriter to, FontEntry font)
    {
        to.Write(font.Name);
        to.Write(font.Fallback);
        to.Write(font.Bold);
        to.Write(font.Texture);
        to.Write(font.Metrics);
        to.Write(font.FieldRange);
        // A glyph takes 40 bytes: 4 for the rune, 4 for the advance and 16 for each of the two
        // rectangles.
        to.WriteAll(font.Glyphs, static (to, glyph) =>
        {
            // Stored as the code point, so the letter A becomes 65. ReadFont passes it to the Rune
            // constructor, which throws for values that are no Unicode scalar, such as 0xD800.
            to.Write(glyph.Key.Value);
            to.Write(glyph.Value.Advance);
            to.Write(glyph.Value.Box);
            to.Write(glyph.Value.Pixels);
        });
        // The key is an ordered pair: A before V is a different entry from V before A. Each entry
        // takes 12 bytes.
        to.WriteAll(font.Kerning, static (to, pair) =>
        {
            to.Write(pair.Key.Item1.Value);
            to.Write(pair.Key.Item2.Value);
            to.Write(pair.Value);
        });
    }

    static FontEntry ReadFont(BinaryReader from) => new(
        from.ReadString(), from.ReadString(), from.ReadString(), from.ReadInt32(), from.ReadVector4(), from.ReadSingle(),
        from.ReadAll(static from => KeyValuePair.Create(new Rune(from.ReadInt32()), new Glyph(from.ReadSingle(), from.ReadRect(), from.ReadRect()))),
        from.ReadAll(static from => KeyValuePair.Create((new Rune(from.ReadInt32()), new Rune(from.ReadInt32())), from.ReadSingle())));
}
