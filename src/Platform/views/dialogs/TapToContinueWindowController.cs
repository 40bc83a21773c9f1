using engine.draw;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;

namespace views.dialogs;

/// <summary>Closes with the first tap anywhere, once its text can be read. The caller must hide it.</summary>
public class TapToContinueWindowController : BaseTapToContinueWindowController
{
    const float TextDelay = 0.4f, TextTime = 0.4f, BreathTime = 0.9f, BreathSize = 1.05f;

    [Bound] Label _text;
    bool _clickAvailable;

    protected override void OnFirstFrame()
    {
        _text.TweenAlpha(1, TextTime).From(0).After(TextDelay).OnComplete(() => _clickAvailable = true);
        _text.Node.TweenScale(BreathSize, BreathTime).WithEase(Ease.InOutSine).Looped(yoYo: true);
    }

    protected override void OnUpdate()
    {
        if (!_clickAvailable || !InputManager.GetMouseButtonUp(0)) return;
        _clickAvailable = false;
        OnCloseAction?.Invoke(Task.CompletedTask).Forget();
    }
}
