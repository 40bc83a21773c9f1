using engine.scene;
using engine.text;
using model.config;

namespace profile;

/// <summary>A player's name in the style of their frame. Typed tags are shown as text.</summary>
public sealed class ProfileTextPresenter : Component
{
    [Bound] Label _label;

    /// <summary>Frames without their own style use the default one.</summary>
    [Bound] Dictionary<UserFrame, TextMaterial> _materials;

    public void SetText(string value) => _label.Text = RichText.Literal(value);
    public void ChangeTextStyle(UserFrame userFrame) => _label.Material = _materials.GetValueOrDefault(userFrame) ?? _materials[UserFrame.Default];
    public void ChangeTextAlignment(TextAlignment alignment) => _label.Alignment = alignment;
}
