using engine;
using engine.draw;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using model.config;
using sound;
using views;
using views.dialogs;
using views.kit.buttons;

namespace world;

/// <summary>Covers a world that is building itself up. While its button is held, the whole game runs at double speed.</summary>
public sealed class TapToCloseWindowController : BaseTapToContinueWindowController
{
    const float SpeedUp = 2;

    [Bound] Button _closeButton;
    [Bound] HoldButton _speedUpButton;

    /// <summary>Blinks while the game runs at double speed.</summary>
    [Bound] Image _notifyImage;
    [Bound] Label _holdText;
    Tween? _animation;

    /// <summary>Whether the player is still holding the button of the previous window.</summary>
    bool _startSpeedUp;

    public void ShowCloseButton() => _closeButton.Node.ActiveSelf = true;

    /// <summary>Called when there is nothing left to speed up.</summary>
    public void Complete()
    {
        ResetSpeed();
        _speedUpButton.Node.ActiveSelf = false;
    }

    public void ChangeSpeedup()
    {
        _holdText.Alpha = 0;
        Blink(_notifyImage.TweenAlpha(1, 1).Looped(yoYo: true));
        Engine.Current.Clock.Scale = SpeedUp;
    }

    public void ResetSpeed()
    {
        Engine.Current.Clock.Scale = 1;
        if (Exists) Blink(_notifyImage.TweenAlpha(0, 0.5f));
    }

    public void ShowText() => _holdText.TweenAlpha(1, 0.2f);

    protected override void OnFirstFrame()
    {
        _closeButton.Clicked.Add(CloseWorld);
        _speedUpButton.OnHoldComplete += ChangeSpeedup;
        _speedUpButton.OnHoldStop += ResetSpeed;
        _speedUpButton.OnHoldBreak += ShowText;
        if (Engine.Current.Clock.Scale != SpeedUp) return;
        _startSpeedUp = true;
        _speedUpButton.Press();
    }

    protected override void OnUpdate()
    {
        if (!_startSpeedUp || !InputManager.GetMouseButtonUp(0)) return;
        _startSpeedUp = false;
        _speedUpButton.Release();
    }

    protected override void OnDestroy() => Engine.Current.Clock.Scale = 1;

    void Blink(Tween tween)
    {
        _animation?.Kill();
        _animation = tween;
    }

    void CloseWorld()
    {
        if (HideInProcess) return;
        SoundManager.Play(AudioClipType.window_close);
        var hiding = SystemController.ViewManager.AsyncHide(Window.TapToClose);
        ResetSpeed();
        OnCloseAction?.Invoke(hiding).Forget();
    }
}
