/*
 * Reads the flare's width from its material once, before the handlers are attached, then sets it
 * to 0 on a press and back to that width when the button becomes selected, normal or highlighted.
 */
using engine.scene;
using engine.ui.controls;
using views.kit.flares;

namespace views.kit.buttons;

/// <summary>Hides the shine of a button while it is pressed.</summary>
public sealed class UIFlareClickFixer : Component
{
    [Bound] Button _button;
    [Bound] UIFlare _flare;

    protected override void OnFirstFrame()
    {
        float width = _flare.FlareMaterial.GetFloat("_Width", 0.1f);
        _button.OnPressed += () => UIFlareMaterialSettings.SetWidth(_flare.FlareMaterial, 0);
        _button.OnSelected += Show;
        _button.OnNormal += Show;
        _button.OnHighlighted += Show;

        void Show() => UIFlareMaterialSettings.SetWidth(_flare.FlareMaterial, width);
    }
}
