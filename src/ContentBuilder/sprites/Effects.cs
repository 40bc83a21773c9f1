using System.Globalization;
using engine;

namespace builder.sprites;

/// <summary>Effects on a whole picture. Measures are in units.</summary>
/// <param name="Tint">Gives the whole picture one hue, but keeps its brightness.</param>
/// <param name="OutlineWidth">Width of the surrounding outline.</param>
/// <param name="Relief">Strength of the light from the upper left on the inflated shape; 1 for a ball.</param>
/// <param name="CastAcross">Length of the sun's shadow to the side, and with <paramref name="CastDown"/> towards the viewer, per unit of height.</param>
/// <param name="ShadowDrop">How far the shadow is shifted down.</param>
public sealed record Effects(
    Color? Tint = null, float Blur = 0, float Relief = 0, float CastAcross = 0, float CastDown = 0, float CastBlur = 0, Color Cast = default, float OutlineWidth = 0, Color Outline = default, float ShadowDrop = 0, float ShadowBlur = 0, Color Shadow = default)
{
    public static readonly Effects None = new();
    public static readonly string[] Attributes = ["tint", "blur", "relief", "cast", "outline", "shadow"];

    static readonly Color DefaultShadow = Color.Parse("#0b1c45").WithAlpha(0.5f);

    public bool AreNone => this == None;

    /// <summary>How far the effects extend beyond the picture.</summary>
    public float Reach => OutlineWidth + ShadowDrop + 3 * ShadowBlur + 3 * Blur;

    /// <exception cref="FormatException">The message describes the expected form.</exception>
    public Effects With(string attribute, string text, Palette palette)
    {
        string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (text == "none") words = ["0", "0"];
        switch (attribute)
        {
            case "tint": return this with { Tint = text == "none" ? null : palette.Parse(text) };
            case "blur": return this with { Blur = Number(words[0]) };
            case "relief" when words.Length == 1 || text == "none": return this with { Relief = Number(words[0]) };
            case "cast" when words.Length == 4: return this with { CastAcross = Number(words[0]), CastDown = Number(words[1]), CastBlur = Number(words[2]), Cast = palette.Parse(words[3]) };
            case "cast" when text == "none": return this with { Cast = default };
            case "outline" when words.Length is 1 or 2:
                return this with { OutlineWidth = Number(words[0]), Outline = words.Length == 2 && text != "none" ? palette.Parse(words[1]) : Color.White };
            case "shadow" when words.Length is 2 or 3:
                return this with
                {
                    ShadowDrop = Number(words[0]), ShadowBlur = Number(words[1]), Shadow = words.Length == 3 ? palette.Parse(words[2]) : DefaultShadow,
                };
            case "cast": throw new FormatException("write how far it falls to the side and down for each unit of height, softness and colour: cast=\"-0.4 0.25 3 #1d4a52/0.4\"");
            default: throw new FormatException(
                attribute == "relief" ? "write how strong it is: relief=\"0.8\"" : attribute == "outline" ? "write a width and a colour: outline=\"3 white\"" : "write drop, softness and perhaps a colour: shadow=\"6 3\"");
        }
    }

    static float Number(string text) =>
        float.TryParse(text, CultureInfo.InvariantCulture, out float number) ? number : throw new FormatException($"'{text}' is not a number");
}
