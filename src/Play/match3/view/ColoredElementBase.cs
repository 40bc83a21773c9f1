using engine.scene;

namespace match3.view;

/// <summary>
/// Takes the colour of a piece, so that one view works for all colours. Colours use the numbers of <see cref="ChipColorType"/>. Lists start with <see
/// cref="ChipColorType.Leaf"/>, and no colour changes nothing.
/// </summary>
public abstract class ColoredElementBase : Component
{
    public abstract void Modify(uint color);
}
