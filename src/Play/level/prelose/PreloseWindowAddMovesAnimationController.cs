/*
 * Plays a badge with a number that pops up, sinks slowly, then flies to a target and sets off a
 * flash there. ShowAnimation lays all steps on one sequence and returns a task, so that the caller
 * can update its own number when the badge lands.
 */
using System.Globalization;
using System.Numerics;
using engine.scene;
using engine.text;
using engine.tweens;
using engine.ui;
using model.config;
using sound;

namespace level.prelose;

/// <summary>Presents additional moves and lets them fly to those on offer.</summary>
public sealed class PreloseWindowAddMovesAnimationController : Component
{
    /// <summary>
    /// The steps follow from each other: the badge holds from 0.2, flies at 0.9 and lands at 1.1
    /// seconds.
    /// </summary>
    const float Start = 0.2f, Hold = 0.7f, Fly = 0.2f, End = Start + Hold, FlyEnd = End + Fly, Rise = 160, Sink = 20;

    [Bound] CanvasGroup _back, _bonus;
    [Bound] Label _bonusValue;
    [Bound] Node _bonusFlash, _bonusTrail, _buttonFlash;

    /// <summary>Completes when the moves have arrived, or their window has gone.</summary>
    public Task ShowAnimation(int value, Vector2 targetPosition)
    {
        var (badge, arrived) = (_bonus.Node, new TaskCompletionSource());
        badge.Scale = Vector2.Zero;
        _bonusValue.Text = string.Create(CultureInfo.InvariantCulture, $"+{value}");
        _buttonFlash.Position = targetPosition;
        SoundManager.Play(AudioClipType.sss);
        var sequence = new Sequence().WithTarget(this)
            .Insert(0, _bonus.TweenAlpha(1, 0.1f))
            .Insert(0, _back.TweenAlpha(1, Start))
            .Insert(0, badge.TweenScale(2.5f, Start).WithEase(Ease.OutBack))
            .Insert(0, badge.TweenBy(new Vector2(0, Rise), Start).WithEase(Ease.OutCirc))
            .InsertCall(Start, () => _bonusFlash.ActiveSelf = true)
            .Insert(Start, badge.TweenBy(new Vector2(0, -Sink), Hold))
            .InsertCall(End, () => _bonusTrail.ActiveSelf = true)
            .Insert(End, badge.TweenWorld(targetPosition, Fly).WithEase(Ease.OutCirc))
            .Insert(End, badge.TweenScale(1, Fly))
            .Insert(End + 0.1, _back.TweenAlpha(0, 0.3f))
            .InsertCall(FlyEnd, () =>
            {
                _buttonFlash.ActiveSelf = true;
                SoundManager.Play(AudioClipType.gold);
                // Reported on landing, before the last fade of the badge, so the caller continues
                // while that still runs.
                arrived.TrySetResult();
            })
            .Insert(FlyEnd, _bonus.TweenAlpha(0, 0.1f));
        // The second task keeps the caller from waiting forever if the sequence ends before the
        // landing call. WhenAny itself does not throw when the task that finished first has failed
        // or was cancelled.
        return Task.WhenAny(arrived.Task, sequence.Done);
    }
}
