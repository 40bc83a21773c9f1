/*
 * Extends the engine's button so that its click can fire on press or on release. With
 * _useOnPointDown set, OnPointerDown sends the click and OnPointerClick does nothing; otherwise
 * OnPointerClick sends it. Both go through Click, which plays the sound before handing over to the
 * base class.
 */
using engine;
using engine.input;
using engine.scene;
using engine.text;
using engine.ui.controls;
using model.config;
using sound;
using views.kit.flares;

namespace views.kit.buttons;

/// <summary>A button with a sound, and a caption and a shine of its own.</summary>
public sealed class MultiImageButton : Button, IUIEffect
{
    [Bound] Label? _caption;
    [Bound] UIFlare? _flare;
    [Bound] bool _disableSound, _useOnPointDown;

    /// <summary>Raised by the press, for buttons that do not wait for the release.</summary>
    public event Action? OnPointDownEvent;

    public event Action? OnPointUpEvent;

    public Label? Text => _caption;
    public UIFlare? Flare => _flare;
    public bool IsDisabled => State == SelectableState.Disabled;

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        // Read after the base call, which updates the state: a press that did not lead to Pressed
        // gives no click.
        if (!_useOnPointDown || State != SelectableState.Pressed) return;
        Click(pointer);
        OnPointDownEvent.Tell();
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        base.OnPointerUp(pointer);
        // Raised in both modes, but only for button 0 while the button is interactable.
        if (pointer.Button == 0 && IsInteractable()) OnPointUpEvent.Tell();
    }

    public override void OnPointerClick(PointerEvent pointer)
    {
        if (!_useOnPointDown) Click(pointer);
    }

    protected override void ChangeState(SelectableState state, bool instant)
    {
        base.ChangeState(state, instant);
        if (IsDisabled) _flare?.StopMoving();
    }

    void Click(PointerEvent pointer)
    {
        // These conditions guard only the sound; the base class receives the click regardless.
        if (!_disableSound && pointer.Button == 0 && IsInteractable()) SoundManager.Play(AudioClipType.interface_button);
        base.OnPointerClick(pointer);
    }
}
