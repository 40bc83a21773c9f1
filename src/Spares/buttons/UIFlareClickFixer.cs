/*
 * Sets the flare material's width to 0 on press and restores it when the button reports selected,
 * normal or highlighted.
 */
using engine.scene;
using views.kit.buttons;
using views.kit.flares;

namespace spares.buttons;

/// <summary>Hides the shine of a button while it is pressed.</summary>
public sealed class UIFlareClickFixer : Component
{
    [Bound] MultiImageButton _button;

    protected override void OnFirstFrame()
    {
        if (_button.Flare is not { } flare) return;
        // Read before the handlers are attached, because a press overwrites this value in the
        // material.
        float width = flare.FlareMaterial.GetFloat("_Width", 0.1f);
        _button.OnPressed += () => UIFlareMaterialSettings.SetWidth(flare.FlareMaterial, 0);
        _button.OnSelected += Show;
        _button.OnNormal += Show;
        _button.OnHighlighted += Show;

        void Show() => UIFlareMaterialSettings.SetWidth(flare.FlareMaterial, width);
    }
}
