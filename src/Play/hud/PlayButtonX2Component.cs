using System.Globalization;
using System.Numerics;
using core;
using engine.scene;
using engine.text;
using engine.tweens;
using engine.ui;
using model.user;
using views;
using views.texts;

namespace hud;

/// <summary>Shows on the play button by how much event points are multiplied, and for how long.</summary>
public sealed class PlayButtonX2Component : BaseViewCoreController
{
    const float PulseTime = 0.15f, ArrivalTime = 0.25f, PulseScale = 1.2f;

    /// <summary>Milliseconds by which the time must grow to count as a new reward. Corrections of the clock are smaller.</summary>
    const long LeastGain = 30 * TimeUtility.MillisecondsInSecond;

    /// <summary>The visible part. The component's own element stays active, so that it notices new multipliers.</summary>
    [Bound] Node _rootObject;

    [Bound] CanvasGroup _canvasGroup;
    [Bound] Label _timerText, _x2Text;
    [Bound] Node _appearEffect;

    Sequence? _change;
    Node? _burst;

    /// <summary>Remaining milliseconds in the previous frame.</summary>
    long _time;

    /// <summary>The time is 0 or less if there is nothing to show, which includes a reward that has not landed yet.</summary>
    static MultiAndTime Shown =>
        SystemController.User.gameData!.IsChallenge() ? new MultiAndTime(1, -1) : SystemController.User.rewardsMultiplierUserData.GetMax();

    protected override void OnCreate()
    {
        _timerText.CountDown(static () => Shown.Time);
        _time = Shown.Time;
        _rootObject.ActiveSelf = _time > 0;
    }

    protected override void OnUpdate()
    {
        var (multiplier, time) = Shown;
        if (time > 0) _x2Text.Text = string.Create(CultureInfo.InvariantCulture, $"x{multiplier}");
        if (time > 0 && (_time <= 0 || time > _time + LeastGain)) ShowAnimation();
        else if (time <= 0 && _time > 0) HideAnimation();
        _time = time;
    }

    void ShowAnimation()
    {
        _change?.Kill();
        _rootObject.ActiveSelf = true;
        _canvasGroup.Alpha = 1;
        _burst?.Destroy();
        _burst = _appearEffect.Clone(Node);
        _burst.SiblingIndex = 0;
        _change = new Sequence().WithTarget(Node).Append(_rootObject.TweenScale(1, ArrivalTime).From(Vector2.Zero).WithEase(Ease.OutBack));
    }

    void HideAnimation()
    {
        _change?.Kill();
        _change = new Sequence().WithTarget(Node)
            .Append(_rootObject.TweenScale(PulseScale, PulseTime))
            .Append(_rootObject.TweenScale(1, PulseTime)).Join(_canvasGroup.TweenAlpha(0, PulseTime))
            .OnComplete(() => _rootObject.ActiveSelf = false);
    }
}
