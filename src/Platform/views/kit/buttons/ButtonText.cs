/*
 * Swaps the caption's material on the button's state events, and returns to the caption's own
 * material for a state without a style. The handlers read the style properties when an event
 * arrives, so a style set later applies from the next event.
 */
using engine.scene;
using engine.text;
using engine.ui.controls;

namespace views.kit.buttons;

/// <summary>Gives the caption of a button a different look in some of its states.</summary>
public sealed class ButtonText : Component
{
    [Bound] Button _button;
    [Bound] Label _caption;
    TextMaterial? _own, _shown;

    [field: Bound] public TextMaterial? DisabledTexStyle { get; set; }
    [field: Bound] public TextMaterial? HighlightedTextStyle { get; set; }
    [field: Bound] public TextMaterial? NormalTextStyle { get; set; }
    [field: Bound] public TextMaterial? PressedTextStyle { get; set; }
    [field: Bound] public TextMaterial? SelectedTextStyle { get; set; }

    public Label Text => _caption;

    protected override void OnCreate()
    {
        _button.OnDisabled += () => Show(DisabledTexStyle);
        _button.OnHighlighted += () => Show(HighlightedTextStyle);
        _button.OnNormal += () => Show(NormalTextStyle);
        _button.OnPressed += () => Show(PressedTextStyle);
        _button.OnSelected += () => Show(SelectedTextStyle);
    }

    /// <summary>
    /// With own look M, pressing stores M and shows P. A normal state without a style finds P still
    /// on the caption, so it keeps M as the own look and restores it.
    /// </summary>
    void Show(TextMaterial? look)
    {
        // Keep a look that was set in the meantime.
        if (_shown == null || _caption.Material != _shown) _own = _caption.Material;
        _shown = look;
        _caption.Material = look ?? _own;
    }
}
