/*
 * Asks for consent to notifications and pays a reward for the first one. Show clears the pending
 * request and displays the reward if there is one. SetUp gives the buttons the same course:
 * report, run the answer if any, close. Only the apply button has an answer, Accept, which
 * switches notifications on, starts the service and then gives the reward.
 */
using analytics;
using core;
using engine.scene;
using engine.tweens;
using engine.ui.controls;
using model.config;
using model.content;
using model.user;
using rewards;
using views;
using views.kit.recipes;

namespace settings;

/// <summary>Asks for permission to send notifications. The first consent is rewarded.</summary>
public sealed class NotificationsWindowController : BaseUIController
{
    const float SlideTime = 0.2f;

    [Bound] RewardItemPresenter _rewardItemPresenter;
    [Bound] Node _rewardContainer, _character;
    [Bound] Button _applyButton, _cancelButton, _closeButton;

    static UserData User => SystemController.User;

    /// <summary>Null if the player has already received it.</summary>
    static RewardModel? Reward =>
        !User.alreadyReceivedNotificationRegisterReward && SystemController.SystemModel.NotificationModel.settings?.rewardModel is { rewards.Count: > 0 } reward
            ? reward
            : null;

    public override Task Show()
    {
        // Cleared on showing rather than on answering, so that a player who cancels isn't asked
        // again by this request.
        User.needShowNotificationWindow = false;
        _rewardContainer.ActiveSelf = Reward != null;
        // Only the first item is displayed, while GiveReward hands over the whole model.
        if (Reward is { } reward) _rewardItemPresenter.Init(reward.rewards[0]);
        return base.Show();
    }

    protected override void PrepareLinks()
    {
        SetUp(_applyButton, "accept", Accept);
        SetUp(_cancelButton, "cancel");
        SetUp(_closeButton, "close");
    }

    protected override void ReportAction(string action) => StatisticController.SendActionsEvent("notifications_window", action);

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        // The character waits 0.2 s and slides for 0.2 s, so it arrives at 0.4 s; on hiding it
        // leaves without delay.
        sequence.Insert(0, ReadyToUseAnimations.DoCharacterHorizontalSlide(_character, delay: SlideTime, duration: SlideTime));
    }

    protected override void MakeHideAnimation(Sequence sequence)
    {
        base.MakeHideAnimation(sequence);
        sequence.Insert(0, ReadyToUseAnimations.DoCharacterHorizontalSlideBack(_character, delay: 0, duration: SlideTime));
    }

    static void Accept()
    {
        User.SetActiveNotification(true);
        Features.Get<NotificationController>().Register();
        // Shown when this window closes. Later, the player may have closed the game.
        if (Reward is { } reward) GiveReward(reward);
    }

    static void GiveReward(RewardModel reward)
    {
        // From here on Reward returns null, so a second consent gives nothing; the model is passed
        // in as a parameter because of that.
        User.alreadyReceivedNotificationRegisterReward = true;
        Features.Get<RewardController>().ApplyReward(
            new RewardWindowParameter { RewardModel = reward, RewardSource = RewardSource.NOTIFICATIONS }, needWindow: true,
            new RewardStatisticData("notifications_register", ""));
    }

    void SetUp(Button button, string action, Action? answer = null) => button.Clicked.Add(() =>
    {
        ReportAction(action);
        // Runs before Close, so the reward window is already requested when this one goes.
        answer?.Invoke();
        Close();
    });
}
