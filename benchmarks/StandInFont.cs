/*
 * Builds a font around a single ring in a distance field of 32 by 32. Create shares one glyph
 * among all visible ASCII characters, and Draw computes the field.
 */
using System.Numerics;
using System.Text;
using engine;
using engine.draw;
using engine.text;

namespace bench;

/// <summary>A typeface whose letters are all rings: what texts cost does not depend on how they look.</summary>
static class StandInFont
{
    const int Pixels = 32;

    public static Font Create()
    {
        var texture = new Texture("rings", Pixels, Pixels, Draw, isDistanceField: true);
        var ring = new Glyph(0.6f, new Rect(-0.1f, -0.1f, 0.8f, 0.9f), new Rect(0, 0, Pixels, Pixels));
        // The 94 characters run from '!' to '~'; the space gets empty rectangles.
        return new Font(Enumerable.Range('!', 94).Select(i => KeyValuePair.Create(new Rune((char)i), ring)).Append(new(new Rune(' '), new Glyph(0.3f, default, default))))
        {
            Name = "Rings", Texture = texture, Ascent = 0.8f, Descent = 0.2f, LineHeight = 1.2f, CapHeight = 0.7f, FieldRange = 0.3f,
        };
    }

    static byte[] Draw()
    {
        byte[] field = new byte[Pixels * Pixels];
        for (int i = 0; i < field.Length; i++)
        {
            float fromMiddle = (new Vector2(i % Pixels, i / Pixels) - new Vector2(Pixels / 2f)).Length();
            // At 9 pixels from the middle the value is 168, at 7 and 11 it is 128, and it loses 20
            // with each further pixel.
            field[i] = (byte)Math.Clamp(128 + (2 - MathF.Abs(fromMiddle - 9)) * 20, 0, 255);
        }
        return field;
    }
}
