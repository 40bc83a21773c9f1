namespace engine.text;

/// <summary>How one stretch of a text looks, after all tags around it.</summary>
/// <param name="Size">Letter size as a share of the text's own size; negative for an absolute size in units.</param>
/// <param name="Rise">How far it is raised above the base line, as a share of the letter size.</param>
/// <param name="RiseUnits">The same in units.</param>
/// <param name="Pitch">Every character takes this much room, in units; 0 for each its own.</param>
readonly record struct TextStyle(
    Font Font, TextMaterial? Material, Color? Color, float Size, float Rise, float RiseUnits, float Pitch, bool KeepsTogether, string? Link)
{
    public float GetSize(float textSize) => Size < 0 ? -Size : Size * textSize;
}
