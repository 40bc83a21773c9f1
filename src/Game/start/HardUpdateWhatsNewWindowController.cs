/*
 * Shows the first reward of the new version and hands out the whole list when either button is
 * clicked. HardUpdateController queues this window while the player's ContentVersion is below that
 * of the condition. CloseWindow raises the player's version, which ends the repetition.
 */
using System.Globalization;
using analytics;
using engine.scene;
using engine.ui.controls;
using model.config;
using model.content;
using rewards;
using views;

namespace start;

/// <summary>Shows what is new in the installed version, with a present that the player always gets, however they leave.</summary>
public sealed class HardUpdateWhatsNewWindowController : BaseUIController
{
    const string Category = "update_reward";

    [Bound] Button _playButton, _closeButton;
    [Bound] RewardItemPresenter _rewardItemPresenter;

    static HardUpdateCondition Condition => SystemController.SystemModel.HardUpdateCondition;

    protected override void PrepareLinks()
    {
        _playButton.Clicked.Set(CloseWindow);
        _closeButton.Clicked.Set(CloseWindow);
        // A missing reward or an empty list does not match the pattern, and the presenter is then
        // left as it is.
        if (Condition.WhatsNewReward is { rewards: [var first, ..] }) _rewardItemPresenter.Init(first);
    }

    protected override void ReportAction(string action) => StatisticController.SendActionsEvent(Category, action);

    void CloseWindow()
    {
        // Prevents a second present: with version 11 stored and 12 in the condition, the first
        // click stores 12, and another one returns here because 12 >= 12.
        if (SystemController.User.ContentVersion >= Condition.ContentVersion) return;
        ReportAction("click");
        SystemController.User.ContentVersion = Condition.ContentVersion;
        SystemController.GameController.RewardController.ApplyReward(
            new RewardWindowParameter
            {
                PresentType = PresentType.Present_3, RewardSource = RewardSource.REWARD,
                RewardModel = new RewardModel { id = "WhatsNew", rewards = Condition.WhatsNewReward?.rewards ?? [] },
            }, needWindow: true, new RewardStatisticData("hard_update", Condition.ContentVersion.ToString(CultureInfo.InvariantCulture)),
            withHideWindow: ThisWindow);
    }
}
