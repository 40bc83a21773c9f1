using System.Numerics;

namespace engine.text;

/// <summary>
/// A named look of letters: fill, outline, depth, shadow and glow. Widths and distances are shares of the letter size, so that the look is the same
/// at every size.
/// </summary>
public sealed record TextMaterial(string Name)
{
    public static TextMaterial Plain { get; } = new("Plain");

    /// <summary>Fill at the upper edge; null for the text's own colour.</summary>
    public Color? Face { get; init; }

    /// <summary>Fill at the base line, if it differs from the upper edge.</summary>
    public Color? LowerFace { get; init; }

    public Color Outline { get; init; }
    public float OutlineWidth { get; init; }

    /// <summary>How far the outline extends below the letter, like the side of a solid object.</summary>
    public float Depth { get; init; }

    public Color Shadow { get; init; }
    public Vector2 ShadowOffset { get; init; }
    public float ShadowSoftness { get; init; }

    public Color Glow { get; init; }
    public float GlowWidth { get; init; }
}
