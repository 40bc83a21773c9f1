/*
 * Answers what the HUD and the windows around a level ask about the hunt: pictures, texts,
 * arriving items and what a lost level would cost. IsForBananas alone picks the variant, so any
 * other goal type gets the kite and rocket one. MTParams, set when a level's items are collected,
 * drives the HUD part until ResetHudMTConditions clears it.
 */
using System.Globalization;
using core;
using hud;
using level;
using level.prelose;
using model.config;
using model.content;

namespace events.treasurehunt;

/// <summary>The treasure hunt in the world and in the windows around a level.</summary>
partial class TreasureHuntEventController : IOpenedByIcon, IHudMTController, IHaveMultiplyRewards, IPreloseRegularPointProvider, IPreloseWinPointProvider
{
    public string StatisticName => Data.id;

    /// <summary>Picture of the collected items.</summary>
    public string GoalSprite => IsForBananas ? "th_prelose_banana" : "th_prelose_kite";

    public string Title => LocalizationManager.GetTranslation(IsForBananas ? "ProgressiveReward_WindowTitle" : "ProgressiveReward_WindowTitle_Rockets");

    /// <summary>The same picture for use in texts.</summary>
    public string GoalTag => $"<sprite=\"{(IsForBananas ? "banana" : "kite")}\" index=0>";

    public void OpenByIcon()
    {
        if (GetRemainingTime() < 0) return;
        SendStatistic("treasure_hunt_widget", "click");
        SystemController.ViewManager.Show(Proto.MainWindow);
    }

    public bool MeetsHudMTConditions() => !OnPause() && MTParams != null;
    /// <summary>
    /// Both go together: Init presents the rewards of unseenSteps again after a restart, so a count
    /// left here would show them twice.
    /// </summary>
    public void ResetHudMTConditions() => (MTParams, Data.unseenSteps) = (null, 0);
    public HudGain GetHudGain() => new(GoalSprite, Proto.ResourceGroup, MTParams?.CollectedGoalsCount ?? 0, AudioClipType.tablet_stamp);

    public MultiplyRewardItem? GetMultiplyRewardItem() =>
        CheckTimesUp() ? null : new MultiplyRewardItem(IsForBananas ? "BananaMultiplyIcon" : "RocketMultiplyIcon", Proto.ResourceGroup);

    public PreloseProgress PreloseProgress => PreloseProgress.TreasureHunt;
    public bool CanShowPreloseRegularPoint() => !OnPause() && GetCollectedCount() > 0;

    public PrelosePointData GetPreloseRegularPointData(int levelDifficulty) =>
        new(GoalSprite, GetCollectedCount().ToString(CultureInfo.InvariantCulture), GetLostText("op", "bananas", "rockets"));

    /// <summary>
    /// GetRewardStep gives -1 if the current chest would stay unfilled. With 7 of 10 stored, 3
    /// items from the level qualify and 2 do not.
    /// </summary>
    public bool CanShowPreloseWinPoint() => CanShowPreloseRegularPoint() && GetRewardStep(Data.collectedGoals + GetCollectedCount()) >= 0;

    public PreloseWinPointData GetPreloseWinPointData()
    {
        // Needs CanShowPreloseWinPoint to be true, as -1 is no valid index. If the items would
        // fill several chests, the last of them is shown.
        var step = Proto.StepsProto[GetRewardStep(Data.collectedGoals + GetCollectedCount())];
        return new PreloseWinPointData(
            GoalSprite, GetCollectedCount(), GetLostText("wp", "banana", "rocket"), step.rewardModel ?? new RewardModel(), "prelose_reward_box_pink");
    }

    /// <summary>
    /// Builds the translation key from its parts: "op" and "bananas" end it in
    /// LostRewards_op_bananas.
    /// </summary>
    string GetLostText(string kind, string bananas, string kites) =>
        LocalizationManager.GetTranslation($"Match3LevelQuitConfirmWindow_LostRewards_{kind}_{(IsForBananas ? bananas : kites)}");
}
