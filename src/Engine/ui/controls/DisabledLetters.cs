using engine.scene;
using engine.text;

namespace engine.ui.controls;

/// <summary>Gives the caption of a control another look of letters while the control is switched off.</summary>
public sealed class DisabledLetters : Component
{
    [Bound] Label _caption;
    [Bound] TextMaterial _disabledLetters;
    TextMaterial? _own;

    protected internal override void OnCreate()
    {
        if (Node.Get<Selectable>() is not { } control) return;
        control.OnDisabled += Show;
        control.OnNormal += Hide;
        control.OnHighlighted += Hide;
        control.OnPressed += Hide;
        control.OnSelected += Hide;
    }

    void Show()
    {
        if (_caption.Material == _disabledLetters) return;
        _own = _caption.Material;
        _caption.Material = _disabledLetters;
    }

    void Hide()
    {
        // Whoever gave it a new look meanwhile is right.
        if (_own != null && _caption.Material == _disabledLetters) _caption.Material = _own;
        _own = null;
    }
}
