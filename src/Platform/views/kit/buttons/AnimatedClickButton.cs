using engine;
using engine.draw;
using engine.input;
using engine.scene;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using model.config;
using services;
using sound;
using System.Numerics;
using views.kit.recipes;

namespace views.kit.buttons;

/// <summary>
/// A button that shrinks when pressed and bounces when released. It raises the click when the bounce starts, instead of the original button.
/// </summary>
public sealed class AnimatedClickButton : Component
{
    /// <summary>
    /// If the pointer has left the button, the release still counts as a click up to this distance from the press, because hands are not steady.
    /// </summary>
    const float Slack = 20;

    const float PeakTime = 0.15f, EndTime = 0.1f;

    [Bound] Node? _animateTransform;
    [Bound] PointEventsReceiver _pointEventsReceiver;
    [Bound] PointEventsReceiver? _additionalReceiver;
    [Bound] Button? _windowOpenButton;
    [Bound] bool _changeButtonSprite;
    [Bound] Vector2 _peakScale = new(0.2f), _reducedScale = new(0.125f);
    [Bound] float _reduceDuration = 0.15f;
    Vector2 _startScale;
    Tween? _shrinking, _bouncing;
    bool _isPressed, _hasLeft;

    bool MayReact => CanvasGroup.AllowsInteraction(Node);

    /// <summary>Sets the element that moves. By default, the button's own.</summary>
    public void SetTransform(Node animated) => _animateTransform = animated;

    protected override void OnCreate()
    {
        _startScale = Node.Scale;
        _animateTransform ??= Node;
        // The original button keeps its look, but no longer reacts.
        if (_windowOpenButton != null) _windowOpenButton.Enabled = false;
        Listen(_pointEventsReceiver);
        if (_additionalReceiver != null) Listen(_additionalReceiver);
    }

    void Listen(PointEventsReceiver receiver)
    {
        receiver.OnPointerDowned += Press;
        receiver.OnPointerUpped += Release;
        receiver.OnPointerExited += _ => _hasLeft = true;
    }

    void Press(PointerEvent pointer)
    {
        if (!MayReact || _shrinking is { IsActive: true } || _bouncing is { IsActive: true }) return;
        (_isPressed, _hasLeft) = (true, false);
        ShowSprite(_windowOpenButton?.PressedSprite);
        _shrinking = _animateTransform!.TweenScale(_startScale - _reducedScale, _reduceDuration);
        SoundManager.Play(AudioClipType.interface_button);
        VibrationController.Pulse();
    }

    void Release(PointerEvent pointer)
    {
        if (!_isPressed) return;
        _isPressed = false;
        if (_windowOpenButton != null) Engine.Current.Pointer.Selected = _windowOpenButton.Node;
        ShowSprite(null);
        bool isClick = !_hasLeft || Vector2.Distance(pointer.PressPosition, pointer.Position) <= Slack;
        if (_shrinking is { IsActive: true }) _shrinking.Completed += () => Bounce(isClick);
        else Bounce(isClick);
    }

    void Bounce(bool isClick) =>
        _bouncing = ReadyToUseAnimations.DoBounceInSequence(_animateTransform!, _startScale + _peakScale, _startScale, PeakTime, EndTime)
            .InsertCall(0, () =>
            {
                if (isClick && MayReact) _windowOpenButton?.Clicked.Invoke();
            });

    void ShowSprite(Sprite? sprite)
    {
        if (_changeButtonSprite && _windowOpenButton?.Image is { } image) image.OverrideSprite = sprite;
    }
}
