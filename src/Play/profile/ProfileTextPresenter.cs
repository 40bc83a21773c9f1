using engine.scene;
using engine.text;
using model.config;

namespace profile;

/// <summary>A player's name in letters that go with his frame. It is printed as it was typed.</summary>
public sealed class ProfileTextPresenter : Component
{
    [Bound] Label _label;

    /// <summary>Frames without letters of their own have those of the default.</summary>
    [Bound] Dictionary<UserFrame, TextMaterial> _materials;

    public void SetText(string value) => _label.Text = RichText.Literal(value);
    public void ChangeTextStyle(UserFrame userFrame) => _label.Material = _materials.GetValueOrDefault(userFrame) ?? _materials[UserFrame.Default];
    public void ChangeTextAlignment(TextAlignment alignment) => _label.Alignment = alignment;
}
