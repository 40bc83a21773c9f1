using engine.scene;

namespace match3.view;

/// <summary>
/// Something that takes the colour of a piece, so that one view serves all colours. Colours have the numbers of
/// <see cref="ChipColorType"/>; lists begin with <see cref="ChipColorType.Leaf"/>, and no colour leaves things as they are.
/// </summary>
public abstract class ColoredElementBase : Component
{
    public abstract void Modify(uint color);
}
