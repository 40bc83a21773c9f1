using System.Text;
using engine.draw;

namespace engine.text;

/// <summary>One character of a font. All measures are shares of the letter size; y points up from the base line.</summary>
/// <param name="Advance">Distance to the next character.</param>
/// <param name="Box">Area of the picture relative to the pen; empty for a space.</param>
/// <param name="Pixels">Area of the font's texture, counted from its top left corner.</param>
public readonly record struct Glyph(float Advance, Rect Box, Rect Pixels);

/// <summary>
/// A typeface stored as a distance field: it stays sharp at every size and can have outlines. Missing characters are taken from its fallback.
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

    /// <summary>Distance between two base lines.</summary>
    public required float LineHeight { get; init; }

    /// <summary>Height of the capitals, used to centre titles.</summary>
    public required float CapHeight { get; init; }

    /// <summary>Distance over which the field runs from 0 to 1; the letter's outline is half-way.</summary>
    public required float FieldRange { get; init; }

    public Font? Fallback { get; set; }

    /// <summary>The bold version of this font.</summary>
    public Font? Bold { get; set; }

    /// <summary>Whether the font has the character, not counting its fallback.</summary>
    public bool HasGlyph(Rune character) => _glyphs.ContainsKey(character);

    public float GetKerning(Rune left, Rune right) => _kerning.Count == 0 ? 0 : _kerning.GetValueOrDefault((left, right));

    /// <summary>Returns the character's picture with its font; a question mark if no font has it.</summary>
    public (Font Font, Glyph Glyph) Find(Rune character)
    {
        for (var font = this; font != null; font = font.Fallback)
            if (font._glyphs.TryGetValue(character, out var glyph)) return (font, glyph);
        return character.Value == '?' ? (this, default) : Find(new Rune('?'));
    }
}
