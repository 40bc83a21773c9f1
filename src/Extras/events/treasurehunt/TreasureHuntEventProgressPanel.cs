/*
 * Shows the current chest and its progress bar, and replays what a level brought. Init starts from
 * the state before the gain if one is still to arrive, AnimateHudMT then lets the items fly in and
 * runs Fill, and AfterAnimLogic presents the rewards of the opened chests. The controller's data
 * has already advanced by then, so the animation only catches up with it.
 */
using core;
using engine.draw;
using engine.scene;
using engine.tweens;
using engine.ui.controls;
using hud;
using model.config;
using rewards;
using services;
using sound;

namespace events.treasurehunt;

/// <summary>The treasure hunt on the HUD, with the current chest. Items from a level drop into it, and full chests open.</summary>
public sealed class TreasureHuntEventProgressPanel : EventIconPresenter
{
    const float FullTime = 0.4f, RestTime = 0.6f, Gap = 0.05f, PunchTime = 0.35f;

    [Bound] Image _goal;
    [Bound] Slider _progressSlider;
    [Bound] Node _rewardVfx;
    [Bound] EventPrize _reward;

    /// <summary>
    /// Kept here because the controller can drop its MTParams while Fill and AfterAnimLogic still
    /// need the result.
    /// </summary>
    TreasureHuntMTParameters? _arrival;
    Sequence? _filling;

    protected override Node GainTarget => _goal.Node;

    TreasureHuntEventController Hunt => (TreasureHuntEventController)Source.Owner;

    public override void Init(HudIcon source)
    {
        base.Init(source);
        _goal.Sprite = SystemController.ResourceManager.GetSpriteByName(Hunt.GoalSprite, Hunt.Proto.ResourceGroup);
        _reward.SetHint(string.Format(LocalizationManager.GetTranslation("ProgressiveReward_HUD_tooltip"), Hunt.GoalTag));
        _reward.Tapped += () =>
        {
            VibrationController.Pulse();
            Hunt.SendStatistic("treasure_hunt_widget", "chest");
        };
        // The result of the last level has not visibly arrived yet.
        if (WillGain && Hunt.MTParams is { } gain) ShowStep(gain.PreviousStep, gain.PreviousGoalsCount);
        else ShowStep(Hunt.Data.currentStep, Hunt.Data.collectedGoals);
    }

    public override async Task AnimateHudMT()
    {
        _arrival = Hunt.MTParams;
        await base.AnimateHudMT();
        // The panel may be destroyed while the items fly, and without a result there is nothing to
        // fill.
        if (!Exists || _arrival == null) return;
        _filling = Fill(_arrival).AtSpeed(HudMTSpeed);
        await _filling.Done;
    }

    public override void TimescaleHudMT(float timeScale)
    {
        base.TimescaleHudMT(timeScale);
        // Has no effect until AnimateHudMT has created the sequence.
        _filling?.TimeScale = timeScale;
    }

    public override Task AfterAnimLogic() =>
        _arrival is { ReachedRewards: { Count: > 0 } rewards } ? RewardController.Present(Hunt.GetRewardWindow(rewards)) : Task.CompletedTask;

    /// <summary>Fills one chest after another.</summary>
    Sequence Fill(TreasureHuntMTParameters gain)
    {
        var filling = new Sequence().WithTarget(this).InsertCall(0, static () => SoundManager.Play(AudioClipType.progressbar));
        int from = gain.PreviousGoalsCount;
        // Steps before the current one are full. From 8 of 10 in step 1, a gain of 7 leaves the
        // data at 5 in step 2: the bar runs from 8 to 10, the chest opens, and the bar runs from 0
        // to 5. After the last chest the loop ends at the step count.
        for (int step = gain.PreviousStep; step <= Hunt.Data.currentStep && step < Hunt.Proto.StepsProto.Count; step++)
        {
            bool isFull = step < Hunt.Data.currentStep;
            // The calls run later, when the loop variable has moved on, so they need copies made
            // in each pass.
            int next = step + 1, max = Hunt.Proto.StepsProto[step].goalsCount;
            // Start value and running value of this pass's tween, which reads and writes it
            // through the two lambdas.
            float shown = from;
            filling.Append(
                To.Value(() => shown, value => ShowProgress(shown = value, max), isFull ? max : Hunt.Data.collectedGoals, isFull ? FullTime : RestTime, this)
                    .WithEase(Ease.OutCirc));
            if (isFull) filling.AppendCall(() => Open(next)).AppendInterval(PunchTime + Gap);
            from = 0;
        }
        return filling;
    }

    void Open(int next)
    {
        SoundManager.Play(AudioClipType.mg_puzzle_connect);
        // Switching it off first activates the node anew even if it is still on from the previous
        // chest.
        _rewardVfx.ActiveSelf = false;
        _rewardVfx.ActiveSelf = true;
        ShowStep(next, 0);
        _reward.Node.PunchScale(new(0.35f), PunchTime, vibrato: 2);
    }

    void ShowStep(int step, int collected)
    {
        // Past the last chest there is no model, and the bar then shows a full 1/1.
        var model = Hunt.Proto.StepsProto.ElementAtOrDefault(step);
        _reward.Init(model?.rewardModel);
        ShowProgress(model == null ? 1 : collected, model?.goalsCount ?? 1);
    }

    void ShowProgress(float collected, int max)
    {
        // The tween passes fractions: the bar uses them, while the text cuts them off, so 7.9 of
        // 10 reads 7/10.
        _progressSlider.Value = collected / max;
        _progressSlider.Node.GetBelow<engine.text.Label>()?.Text = $"{(int)collected}/{max}";
    }
}
