using engine.scene;
using engine.text;

namespace match3.view.effects;

/// <summary>Shows how many coins something gives.</summary>
public sealed class VFXBonusIconController : Component
{
    [Bound] Label _amount;

    public void SetValue(int value) => _amount.Text = $"+{value}";
}
