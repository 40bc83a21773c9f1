using engine.scene;
using engine.text;
using model.config;

namespace ui.shop.rewards;

/// <summary>A player's name in letters that go with his frame. It is printed as it was typed.</summary>
public sealed class ProfileTextPresenter : Component
{
    [Bound] Label _label;
    [Bound] Dictionary<UserFrame, TextMaterial> _materials;

    public void SetText(string value) => _label.Text = RichText.Literal(value);
    public void ChangeTextStyle(UserFrame userFrame) => _label.Material = _materials[userFrame];
    public void ChangeTextAlignment(TextAlignment alignment) => _label.Alignment = alignment;
}
