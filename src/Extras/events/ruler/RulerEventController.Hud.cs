/*
 * Answers what the icons and the windows around a level ask about the ruler: the badge state, the
 * steps still to be animated, and what a level would bring or lose. The answers are derived from
 * the completed steps, the reward marks and the level's step count from GetRewardCount.
 * IconLastShownStep remembers how far the icon has caught up; the gap to CompletedSteps is the
 * pending gain, and ResetHudMTConditions closes it.
 */
using System.Globalization;
using core;
using hud;
using level;
using level.prelose;
using model.config;
using model.content;
using popups;
using views.kit.badges;

namespace events.ruler;

/// <summary>The icons of the ruler in the world and in the windows around a level.</summary>
partial class RulerEventController
    : IOpenedByIcon, INotificatorStateProvider, IHudMTController, IHaveMultiplyRewards, IPreloseRegularPointProvider, IPreloseWinPointProvider
{
    const string StepSprite = "ruler_prelose_icon_";

    public (NotificatorState State, int Count) PreviousNotificatorState { get; set; }

    public string StatisticName => Data.id;

    public void OpenByIcon()
    {
        SendStatistic("ruler", "icon");
        SystemController.ViewManager.Show(Proto.MainWindow);
    }

    public NotificatorState GetNotificatorState(out int count)
    {
        count = 0;
        // An open ruler, or one at its end, reports Open with a count of 0, even if rewards are
        // waiting.
        if (OpenState.Value || Data.CompletedSteps >= GetTotalSteps()) return NotificatorState.Open;
        count = Proto.StepsProto.Keys.Count(NeedToReceiveReward);
        // An unchanged number of waiting rewards returns early and leaves the stored values alone.
        if (count > 0 && count == CurrentRewards) return NotificatorState.Reward;
        CurrentRewards = count;
        HasUnseenRewards &= count == 0;
        // Waiting rewards take precedence over a queued window, which takes precedence over
        // Disabled.
        var state = count > 0 ? NotificatorState.Reward
            : ActionSystemController.HasAction(Priority.RulerWindow) || ActionSystemController.HasAction(Priority.RulerRewardWindow)
                ? NotificatorState.ActivityBig
            : NotificatorState.Disabled;
        if (PreviousNotificatorState.State == NotificatorState.Open) PreviousNotificatorState = (state, count);
        return state;
    }

    public bool MeetsHudMTConditions() => Data.IconLastShownStep < Data.CompletedSteps;
    public void ResetHudMTConditions() => Data.IconLastShownStep = Data.CompletedSteps;
    /// <summary>
    /// With the icon at step 4 and 7 steps completed, the gain is 3.
    /// </summary>
    public HudGain? GetHudGain() =>
        new($"{StepSprite}{SystemController.User.PreviousLevelDifficult + 1}", Proto.ResourceGroup, Data.CompletedSteps - Data.IconLastShownStep);

    public MultiplyRewardItem? GetMultiplyRewardItem() =>
        CheckTimesUp() || Data.CompletedSteps == GetTotalSteps() ? null : new MultiplyRewardItem("RulerMultiplyIcon", Proto.ResourceGroup);

    public PreloseProgress PreloseProgress => PreloseProgress.Ruler;
    public bool CanShowPreloseRegularPoint() => !OnPause() && !CheckTimesUp() && Data.CompletedSteps < GetTotalSteps();

    public PrelosePointData GetPreloseRegularPointData(int levelDifficulty) =>
        new($"{StepSprite}{levelDifficulty + 1}", GetRewardCount().ToString(CultureInfo.InvariantCulture),
            LocalizationManager.GetTranslation("Match3LevelQuitConfirmWindow_LostRewards_op_cascade"), HideCountText: true);

    /// <summary>
    /// The win point needs a reward mark within this level's steps: at step 4 with 3 steps to win,
    /// a mark at 6 or 7 qualifies, but one at 8 does not.
    /// </summary>
    public bool CanShowPreloseWinPoint() => CanShowPreloseRegularPoint() && IsMiniTargetReached(Data.CompletedSteps, GetRewardCount());

    public PreloseWinPointData GetPreloseWinPointData()
    {
        // Takes the last mark that a win would reach, which relies on ascending keys. With marks
        // 5, 10 and 20, step 8 and 3 steps to win, that is 10 at index 1, so the picture ends in
        // 2; later marks share picture 3. Last throws if no mark is in reach, so
        // CanShowPreloseWinPoint has to be true first.
        var (place, step) = Proto.StepsProto.Index().Last(entry => entry.Item.Key <= Data.CompletedSteps + GetRewardCount());
        return new PreloseWinPointData(
            StepSprite + "1", GetRewardCount(), LocalizationManager.GetTranslation("Match3LevelQuitConfirmWindow_LostRewards_wp_pinata"),
                step.Value.rewardModel ?? new RewardModel(), $"ruler_prelose_reward_{Math.Min(place + 1, 3)}");
    }
}
