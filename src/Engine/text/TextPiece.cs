using System.Text;
using engine.draw;

namespace engine.text;

/// <summary>A part of a text after its tags have been read: a character, a small picture, or a gap.</summary>
/// <param name="Source">Index of its first letter in the original text.</param>
/// <param name="Gap">Width in units, or as a share of the letter size if <paramref name="GapInSizes"/>.</param>
readonly record struct TextPiece(int Source, Rune Character, Sprite? Sprite, float Gap, bool GapInSizes, TextStyle Style)
{
    public bool IsBlank => Sprite == null && (Gap != 0 || Rune.IsWhiteSpace(Character) && Character.Value != '\u00a0');
    public bool IsLineEnd => Sprite == null && Character.Value == '\n';
}
