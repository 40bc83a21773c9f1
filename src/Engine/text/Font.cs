using System.Text;
using engine.draw;

namespace engine.text;

/// <summary>One character of a font. All measures are shares of the letter size, y upwards from the base line.</summary>
/// <param name="Advance">How far the next character stands.</param>
/// <param name="Box">What the picture covers, counted from the pen; empty for a blank.</param>
/// <param name="Pixels">The part of the font's texture, counted from its top left corner.</param>
public readonly record struct Glyph(float Advance, Rect Box, Rect Pixels);

/// <summary>
/// A typeface as a distance field: pictures that stay sharp at every size and can grow outlines. Characters it lacks come
/// from its fallback.
/// </summary>
public sealed class Font
{
    readonly Dictionary<Rune, Glyph> _glyphs;
    readonly Dictionary<(Rune, Rune), float> _kerning;

    public Font(IEnumerable<KeyValuePair<Rune, Glyph>> glyphs, IEnumerable<KeyValuePair<(Rune, Rune), float>>? kerning = null)
    {
        _glyphs = new Dictionary<Rune, Glyph>(glyphs);
        _kerning = new Dictionary<(Rune, Rune), float>(kerning ?? []);
    }

    public required string Name { get; init; }
    public required Texture Texture { get; init; }

    /// <summary>Height of the tallest letters above the base line.</summary>
    public required float Ascent { get; init; }

    /// <summary>Depth of the lowest letters below the base line, as a positive number.</summary>
    public required float Descent { get; init; }

    /// <summary>Distance of two base lines.</summary>
    public required float LineHeight { get; init; }

    /// <summary>Height of the capitals; titles are centred by it.</summary>
    public required float CapHeight { get; init; }

    /// <summary>Distance over which the field runs from 0 to 1; the outline of the letter lies half-way.</summary>
    public required float FieldRange { get; init; }

    public Font? Fallback { get; set; }

    /// <summary>The same face in a heavier weight, for bold passages.</summary>
    public Font? Bold { get; set; }

    /// <summary>Whether this font itself, without its fallback, has the character.</summary>
    public bool HasGlyph(Rune character) => _glyphs.ContainsKey(character);

    public float GetKerning(Rune left, Rune right) => _kerning.Count == 0 ? 0 : _kerning.GetValueOrDefault((left, right));

    /// <summary>The character's picture and the font it comes from; a question mark for what no font has.</summary>
    public (Font Font, Glyph Glyph) Find(Rune character)
    {
        for (var font = this; font != null; font = font.Fallback)
            if (font._glyphs.TryGetValue(character, out var glyph)) return (font, glyph);
        return character.Value == '?' ? (this, default) : Find(new Rune('?'));
    }
}
