/*
 * Holds a colour as four floats, with the arithmetic for blending and tinting, and converts it
 * from text and to bytes. The operators work on all four parts, opacity included, and never clamp,
 * so values may leave 0 to 1 until Pack cuts them back.
 */
using System.Globalization;
using System.Numerics;

namespace engine;

/// <summary>A colour with its opacity, each part from 0 to 1.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);

    public Color WithAlpha(float alpha) => this with { A = alpha };

    /// <summary>Four bytes as the graphics device reads them: red, green, blue, opacity.</summary>
    public uint Pack()
    {
        // Adding 0.5 before the casts cut off the fraction rounds to the nearest byte: 0.5 gives
        // 128. Clamping first keeps each part within its eight bits, so that it cannot spill into
        // its neighbour.
        var bytes = Vector4.Clamp(new Vector4(R, G, B, A), Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
        return (uint)bytes.X | (uint)bytes.Y << 8 | (uint)bytes.Z << 16 | (uint)bytes.W << 24;
    }

    public static Color Lerp(Color from, Color to, float share) => from + (to - from) * share;

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);
    public static Color operator *(Color a, float b) => new(a.R * b, a.G * b, a.B * b, a.A * b);
    public static Color operator +(Color a, Color b) => new(a.R + b.R, a.G + b.G, a.B + b.B, a.A + b.A);
    public static Color operator -(Color a, Color b) => new(a.R - b.R, a.G - b.G, a.B - b.B, a.A - b.A);

    /// <summary>Reads #rgb, #rrggbb or #rrggbbaa, with or without the #.</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        color = default;
        text = text.TrimStart('#');
        Span<char> digits = stackalloc char[8];
        switch (text.Length)
        {
            case 3:
                // Doubles each digit, so that f80 becomes ff8800.
                for (int i = 0; i < 6; i++) digits[i] = text[i / 2];
                break;
            case 6 or 8: text.CopyTo(digits); break;
            default: return false;
        }
        // Without an opacity in the text the colour is opaque.
        if (text.Length != 8) digits[6] = digits[7] = 'f';
        if (!uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint value)) return false;
        // Red is in the top byte here, but in the lowest one in Pack.
        color = new Color(value >> 24, value >> 16 & 255, value >> 8 & 255, value & 255) * (1 / 255f);
        return true;
    }

    public static Color Parse(string text) =>
        TryParse(text, out var color) ? color : throw new FormatException($"'{text}' is not a colour of the form #rrggbb or #rrggbbaa");
}
