/*
 * Plays a fixed timeline of 3.5 seconds and then calls the continuation it was given, or closes
 * itself if there is none. HandleArguments works out the numbers and Animate builds the timeline
 * from them. The sequence is kept in a field because the tap that skips it and the loop that plays
 * the coin sounds both depend on it.
 */
using analytics;
using core;
using engine.scene;
using engine.skeletons;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using model.config;
using sound;
using views;

namespace events.moneybox;

/// <summary>Shows the coins of a won level dropping into the piggy bank, to which they have already been added. A tap skips this.</summary>
public sealed class MoneyboxMagicTimeWindowController : BaseUIController<MoneyboxMagicTimeParams>
{
    const int MaxRepeatCount = 6;
    const float FadeTime = 0.33f, CountTime = 0.83f, BetweenSounds = 0.15f, HurryingSpeed = 1.4f;

    [Bound] CanvasGroup _valueCanvas, _totalValueCanvas;
    [Bound] Label _value, _totalValue;
    [Bound] SkeletonView _chestAnimation;
    [Bound] Button _closeTrigger;
    Sequence? _animation;

    public override Task Show()
    {
        SoundManager.Play(AudioClipType.win_long, AudioMixerType.Music);
        return base.Show();
    }

    /// <summary>
    /// A tap does nothing until Animate has created the sequence.
    /// </summary>
    protected override void PrepareLinks() => _closeTrigger.Clicked.Add(() => _animation?.Complete());

    protected override void ReportAction(string action) => StatisticController.SendActionsEvent("mt_window", action, "moneybox");

    /// <summary>
    /// Left empty to leave out the inherited animations; the timeline in Animate is used instead.
    /// </summary>
    protected override void MakeShowAnimation(Sequence sequence) { }
    protected override void MakeHideAnimation(Sequence sequence) { }

    protected override void HandleArguments(MoneyboxMagicTimeParams? argument)
    {
        // Without an argument or an event there is nothing to count, so the window moves on at
        // once and does not hold up what follows.
        if (argument != null && Features.Find<MoneyboxEventController>() is { } box)
        {
            // The argument holds the coins before the factor, so it is applied here with the same
            // truncation as in Add: 25 coins at a factor of 1.5 give 37.
            Animate((int)(argument.Value * box.Proto.MoneyMultiplier), box.Data.AccumulatedAmount, argument.OnComplete ?? Close);
            return;
        }
        (argument?.OnComplete ?? Close)();
    }

    void Animate(int gain, int total, Action leadOn)
    {
        // Works back from a total that already includes the gain: 500 with a gain of 37 counts up
        // from 463. The start is never below zero.
        int before = Math.Max(total - gain, 0);
        _value.Text = "+" + LocalizationManager.FormatNumber(gain);
        _totalValue.Text = LocalizationManager.FormatNumber(before);
        _valueCanvas.Alpha = 1;
        _totalValueCanvas.Alpha = 0;
        // The gain fades out from 1 to 1.33, the total fades in from 1.5 to 1.83 and counts up
        // from 1.9 to 2.73, which leaves a moment to read it.
        _animation = new Sequence().WithTarget(this)
            .Insert(1, _valueCanvas.TweenAlpha(0, FadeTime))
            .InsertCall(1.2, () => _chestAnimation.State.TimeScale = HurryingSpeed)
            .Insert(1.5, _totalValueCanvas.TweenAlpha(1, FadeTime))
            .InsertCall(1.8, () => PlayCoins().Forget())
            .InsertCall(1.9,
                () => To.Value(() => (float)before, value => _totalValue.Text = LocalizationManager.FormatNumber((int)value), total, CountTime, this)
                    .WithEase(Ease.Linear))
            .InsertCall(3.5, leadOn);
    }

    /// <summary>Plays the sounds of the coins, unless the player skips the animation.</summary>
    async Task PlayCoins()
    {
        // Checked again after each wait, so that a skip also silences the remaining sounds.
        for (int i = 0; i < MaxRepeatCount && _animation is { IsComplete: false }; i++)
        {
            SoundManager.Play(AudioClipType.star);
            await Wait.Seconds(BetweenSounds);
        }
    }
}
