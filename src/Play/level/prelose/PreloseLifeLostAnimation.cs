/*
 * Builds the timeline of a heart that appears with its sound, is followed by a rising text and
 * then shrinks away. MakeShowAnimation adds everything to the sequence of the base class at fixed
 * times, so the constants alone decide the order. MakeHideAnimation only fades the whole group.
 */
using engine.draw;
using engine.scene;
using engine.text;
using engine.tweens;
using engine.ui;
using model.config;
using sound;
using views;

namespace level.prelose;

/// <summary>Shows the breaking heart for a lost level.</summary>
public sealed class PreloseLifeLostAnimation : BaseUIController
{
    /// <summary>
    /// Seconds from the start of the sequence, except Rise. The text moves from 0.9 to 1.4, so it
    /// is still rising while it fades from 1.3.
    /// </summary>
    const float Start = 0.5f, TextStart = 0.9f, End = 1.3f, FadeTime = 0.1f, RiseTime = 0.5f, LeaveTime = 0.3f, Rise = 60;

    [Bound] CanvasGroup _animation;
    [Bound] Label _text;

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        // Set at once and not by the sequence, so that nothing is visible during the first 0.5
        // seconds.
        _text.Alpha = CanvasGroup!.Alpha = 0;
        sequence.InsertCall(Start, () => _animation.Node.ActiveSelf = true)
            .InsertCall(Start, static () => SoundManager.Play(AudioClipType.heart_lost))
            .Insert(Start, CanvasGroup.TweenAlpha(1, FadeTime))
            .Insert(TextStart, _text.TweenAlpha(1, FadeTime))
            .Insert(TextStart, _text.Node.TweenBy(new(0, Rise), RiseTime))
            .Insert(End, _animation.Node.TweenScale(0, LeaveTime).WithEase(Ease.InBack))
            .Insert(End, _animation.TweenAlpha(0, LeaveTime))
            .Insert(End, _text.TweenAlpha(0, FadeTime));
    }

    protected override void MakeHideAnimation(Sequence sequence)
    {
        base.MakeHideAnimation(sequence);
        sequence.Insert(0, CanvasGroup!.TweenAlpha(0, FadeTime));
    }
}
