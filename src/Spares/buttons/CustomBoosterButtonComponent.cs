using engine.input;
using engine.scene;

namespace spares.buttons;

/// <summary>Turns parts of a button upside down while it is pressed, so that their light comes from below.</summary>
public sealed class CustomBoosterButtonComponent : Component, IPointerDown, IPointerUp
{
    [Bound] Node[] _buttonParts;

    public void OnPointerDown(PointerEvent pointer) => SetHeight(-1);
    public void OnPointerUp(PointerEvent pointer) => SetHeight(1);

    void SetHeight(float scale)
    {
        foreach (var part in _buttonParts) part.Scale = part.Scale with { Y = scale };
    }
}
