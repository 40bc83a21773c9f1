using engine.scene;
using engine.ui.controls;
using views.kit.flares;

namespace views.kit.buttons;

/// <summary>Hides the shine of a button while it is pressed.</summary>
public sealed class UIFlareClickFixer : Component
{
    [Bound] Button? _flareButton;
    [Bound] UIFlare _flare;

    protected override void OnFirstFrame()
    {
        _flareButton ??= Node.Require<Button>();
        float width = _flare.FlareMaterial.GetFloat("_Width", 0.1f);
        _flareButton.OnPressed += () => UIFlareMaterialSettings.SetWidth(_flare.FlareMaterial, 0);
        _flareButton.OnSelected += Show;
        _flareButton.OnNormal += Show;
        _flareButton.OnHighlighted += Show;

        void Show() => UIFlareMaterialSettings.SetWidth(_flare.FlareMaterial, width);
    }
}
