namespace engine.text;

/// <summary>The style of a passage, after all tags that apply to it.</summary>
/// <param name="Size">Letter size relative to the text's size; negative for an absolute size in units.</param>
/// <param name="Rise">Height above the base line, as a share of the letter size.</param>
/// <param name="RiseUnits">The same in units.</param>
/// <param name="Pitch">Fixed width of every character in units; 0 for individual widths.</param>
readonly record struct TextStyle(
    Font Font, TextMaterial? Material, Color? Color, float Size, float Rise, float RiseUnits, float Pitch, bool KeepsTogether, string? Link)
{
    public float GetSize(float textSize) => Size < 0 ? -Size : Size * textSize;
}
