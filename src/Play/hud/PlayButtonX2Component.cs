using System.Globalization;
using System.Numerics;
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
    const float PulseTime = 0.15f, ArrivalTime = 0.25f;

    [Bound] CanvasGroup _canvasGroup;
    [Bound] Label _timerText, _x2Text;
    bool _timeIsEnd;

    static RewardsMultiplierUserData Multipliers => SystemController.User.rewardsMultiplierUserData;

    protected override void OnCreate()
    {
        _timerText.CountDown(static () => Multipliers.GetMax().Time);
        Node.ActiveSelf = Multipliers.HaveAny();
    }

    protected override void OnUpdate()
    {
        if (_timeIsEnd) return;
        if (!Multipliers.HaveAny())
        {
            Leave();
            return;
        }
        var (multiplier, time) = Multipliers.GetMax();
        // Appears when the reward that contains it lands.
        if (time <= 0)
        {
            _canvasGroup.Alpha = 0;
            return;
        }
        if (_canvasGroup.Alpha == 0) Arrive();
        _x2Text.Text = string.Create(CultureInfo.InvariantCulture, $"x{multiplier}");
    }

    void Arrive()
    {
        _canvasGroup.Alpha = 1;
        Node.TweenScale(1, ArrivalTime).From(Vector2.Zero).WithEase(Ease.OutBack);
    }

    void Leave()
    {
        _timeIsEnd = true;
        new Sequence().WithTarget(Node)
            .Append(Node.TweenScale(1.2f, PulseTime))
            .Append(Node.TweenScale(1, PulseTime)).Join(_canvasGroup.TweenAlpha(0, PulseTime))
            .OnComplete(() => Node.ActiveSelf = false);
    }
}
