/*
 * Holds the list of button looks in which ColorableButton finds the first with the requested code.
 */
using engine.scene;

namespace views.colors;

/// <summary>Colours that several buttons share.</summary>
public sealed class ColorableButtonConfig : Component
{
    [Bound] List<ColorableButtonParams> _buttonConfigs;

    public IReadOnlyList<ColorableButtonParams> ButtonConfigs => _buttonConfigs;
}
