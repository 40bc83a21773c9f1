/*
 * Plays a short animation in which the number of cups gives way to the minutes won, then calls
 * OnComplete to let the caller go on. HandleArguments fills in the labels and starts the
 * animation; its end and a tap on the close trigger both lead to Complete. Without an argument
 * nothing is started, so OnComplete is not called either.
 */
using System.Globalization;
using System.Numerics;
using engine.scene;
using engine.text;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using model.config;
using sound;
using views;

namespace daily.levels;

/// <summary>Shows the collected cups after the daily level, and the time with unlimited lives that they give.</summary>
public sealed class DailyLevelsMagicTimeWindowController : BaseUIController<DailyLevelMtWindowParams>
{
    const float FadeTime = 0.3f;

    [Bound] CanvasGroup _goal, _reward;
    [Bound] Label _goalCounter, _rewardCounter;
    [Bound] Button _closeTrigger;
    /// <summary>
    /// Set by the first call of Complete, so that a tap followed by the end of the animation does
    /// not continue twice.
    /// </summary>
    bool _isComplete;

    protected override void HandleArguments(DailyLevelMtWindowParams? argument)
    {
        if (argument == null) return;
        _goalCounter.Text = string.Create(CultureInfo.InvariantCulture, $"+{argument.GoalsCount}");
        _rewardCounter.Text = argument.RewardCount.ToString(CultureInfo.InvariantCulture);
        _closeTrigger.Clicked.Add(() =>
        {
            SoundManager.StopSound(AudioClipType.Coffee_animation);
            Complete(argument);
        });
        Animate().OnComplete(() => Complete(argument));
    }

    Sequence Animate()
    {
        SoundManager.Play(AudioClipType.Coffee_animation);
        _goal.Alpha = _reward.Alpha = 0;
        // Read before the node is shrunk to zero, because the bounce needs it: 0 to 1.5 times this
        // scale in 0.2 s, then back to it in 0.15 s.
        var rest = _reward.Node.Scale;
        _reward.Node.Scale = Vector2.Zero;
        return new Sequence().WithTarget(this)
            .Insert(0, _goal.TweenAlpha(1, FadeTime))
            .Insert(1.25, _goal.TweenAlpha(0, FadeTime))
            .Insert(2, _reward.TweenAlpha(1, FadeTime))
            .Insert(2, _reward.Node.TweenScale(rest * 1.5f, 0.2f))
            .Insert(2.2, _reward.Node.TweenScale(rest, 0.15f))
            .AppendInterval(1);
    }

    void Complete(DailyLevelMtWindowParams argument)
    {
        if (_isComplete) return;
        // Set before the callback, so that the guard already holds if OnComplete leads back here.
        _isComplete = true;
        argument.OnComplete();
    }
}
