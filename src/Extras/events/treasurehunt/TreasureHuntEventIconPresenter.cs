using System.Globalization;
using engine.scene;
using engine.text;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using hud;
using model.config;
using rewards;
using sound;
using views.kit.progress;

namespace events.treasurehunt;

/// <summary>The treasure hunt next to the windows before and after a level, with the current chest.</summary>
public sealed class TreasureHuntEventIconPresenter : EventIconPresenter
{
    static readonly Window[] Hosts = [Window.LevelFailed, Window.PreloseWindow, Window.BonusStartMatch3Level, Window.StartMatch3Level];

    const string SeenProgress = "TreasureHuntIconProgress";
    const float GrowTime = 0.9f;

    [Bound] Slider _progress;
    [Bound] Label _progressText;

    /// <summary>The first thing in the current chest.</summary>
    [Bound] RewardItemPresenter _reward;

    TreasureHuntEventController Hunt => (TreasureHuntEventController)Source.Owner;

    public override void Init(HudIcon source)
    {
        base.Init(source);
        _progress.Node.ActiveSelf = Hunt.CurrentStep != null;
        _reward.Node.ActiveSelf = Hunt.CurrentStep?.rewardModel?.rewards.Count > 0;
        if (Hunt.CurrentStep is not { } step) return;
        if (step.rewardModel?.rewards is [var first, ..]) _reward.Init(first);
        _progressText.Text = string.Create(CultureInfo.InvariantCulture, $"{Hunt.Data.collectedGoals}/{step.goalsCount}");
        AnimateProgressChanges((float)Hunt.Data.collectedGoals / step.goalsCount);
    }

    /// <summary>Replaces the window that the icon belongs to.</summary>
    protected override void OnClick()
    {
        var views = SystemController.ViewManager;
        if (Array.Find(Hosts, views.IsShowing) is var host && (host == Window.Empty || Hunt.GetRemainingTime() <= 0)) return;
        views.Show(Window.TreasureHuntWindow, withHide: host);
        Hunt.SendStatistic("treasure_hunt_pre_start", "click");
    }

    /// <summary>Continues the bar from the progress that the player last saw. It restarts for the next chest.</summary>
    void AnimateProgressChanges(float value)
    {
        float seen = SliderAnimationSaver.GetOldValue(SeenProgress);
        SliderAnimationSaver.SaveValue(SeenProgress, value);
        _progress.Value = Math.Min(seen, value);
        if (seen >= value) return;
        SoundManager.Play(AudioClipType.map_choose_loop);
        _progress.TweenValue(value, GrowTime).WithEase(Ease.OutCirc);
    }
}
