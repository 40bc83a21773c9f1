using System.Globalization;
using engine.scene;
using engine.text;

namespace rewards;

/// <summary>Shows by what factor something is multiplied.</summary>
public sealed class CoefficientSticker : Component
{
    [Bound] Label _text;

    public void Initialize(int currentCoefficient) => _text.Text = string.Create(CultureInfo.InvariantCulture, $"x{currentCoefficient}");
}
