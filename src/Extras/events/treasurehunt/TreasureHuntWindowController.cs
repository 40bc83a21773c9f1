/*
 * Presents the goal, the progress and the reward of the current step, together with the coins in
 * the last chest. PrepareLinks connects the buttons, looks up the hunt and fills in the texts
 * once, while the countdown gets a function that reads the hunt later. Both buttons go through
 * Leave, which reports the action before it starts a level or closes the window.
 */
using System.Globalization;
using core;
using engine.draw;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using level;
using model.config;
using model.content;
using rewards;
using views;
using views.kit.flares;
using views.texts;

namespace events.treasurehunt;

/// <summary>Explains the treasure hunt and shows the current chest. Closing leads back to the previous window.</summary>
public sealed class TreasureHuntWindowController : BaseUIController
{
    const float FlaresStart = 0.3f;

    [Bound] Button _closeButton, _playButton;
    [Bound] Image _goal;
    [Bound] Label _title, _timerText, _sliderText, _progressText, _stage, _greatPrizeText, _greatPrizeStage;
    [Bound] Slider _progressPresenter;
    [Bound] EventPrize _reward;
    [Bound] UIFlare[] _flaresOrdered;

    TreasureHuntEventController? _hunt;

    public override bool IsOutdated => _hunt is not { HasGone: false };

    public override Task Hide()
    {
        Report("hide");
        return base.Hide();
    }

    protected override void PrepareLinks()
    {
        _timerText.CountDown(() => _hunt?.GetRemainingTime());
        _closeButton.Clicked.Add(() => Leave("close"));
        _playButton.Clicked.Add(() => Leave("play"));
        _hunt = Features.Find<TreasureHuntEventController>();
        // The buttons are already connected here, so the window can still be closed when there is
        // no hunt or current step.
        if (_hunt?.CurrentStep is not { } step) return;
        Report("show");
        _reward.Tapped += () => Report("chest_progress_bar");
        _goal.Sprite = SystemController.ResourceManager.GetSpriteByName(_hunt.GoalSprite, _hunt.Proto.ResourceGroup);
        _title.Text = _hunt.Title;
        _reward.Init(step.rewardModel);
        _progressPresenter.Value = (float)_hunt.Data.collectedGoals / step.goalsCount;
        _sliderText.Text = $"{_hunt.Data.collectedGoals}/{step.goalsCount}";
        _stage.Text = GetStage(_hunt.Data.currentStep);
        _progressText.Text = LocalizationManager.GetTranslation("ProgressiveReward_WindowText").Replace("{1}", _hunt.GoalTag)
            .Replace("{0}", step.goalsCount.ToString(CultureInfo.InvariantCulture));
        // Adds up only the money items of the last step and ignores its other rewards; a step
        // without a reward model gives 0. The list of steps must not be empty.
        int coins = _hunt.Proto.StepsProto[^1].rewardModel?.rewards.OfType<MoneyRewardItem>().Sum(static item => item.Value) ?? 0;
        _greatPrizeText.Text = $"<sprite=2> {coins}";
        // GetStage adds 1 to its index, so for 10 steps this passes 9 and shows 10.
        _greatPrizeStage.Text = GetStage(_hunt.Proto.StepsProto.Count - 1);
    }

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        // The flares are created when the callback runs, not while the show sequence is being
        // built.
        sequence.InsertCall(FlaresStart, () => FlareUtility.GetFlaresSequence(_flaresOrdered));
    }

    void Leave(string action)
    {
        Report(action);
        // Playing does not close the window here, and the attempt to start the level is not
        // awaited.
        if (action == "play") Features.Get<StartPlayController>().TryStartUsualLevel().Forget();
        else Close();
    }

    static string GetStage(int step) => $"{LocalizationManager.GetTranslation("ProgressiveReward_stage")} {step + 1}";

    /// <summary>
    /// The main window sends the same event name, so the window argument tells the two apart.
    /// </summary>
    void Report(string action) => _hunt?.SendStatistic("treasure_hunt_event_window", action, window: nameof(Window.TreasureHuntWindow));
}
