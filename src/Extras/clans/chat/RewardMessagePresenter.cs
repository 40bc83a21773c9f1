/*
 * Shows a shared reward and lets the player claim it once. Init fills the parts that stay fixed,
 * while ShowState derives the checkmark and the button from the message and the server clock;
 * OnUpdate repeats it, so an expiring offer closes without an event. Take marks the message as
 * claimed before it saves and pays out.
 */
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.ui.controls;
using rewards;
using server;
using views.texts;

namespace clans.chat;

/// <summary>A member has won something for everyone. Each player can take their share for a limited time.</summary>
public sealed class RewardMessagePresenter : BaseClanMessagePresenter
{
    [Bound] ClanEmblemComponent _clanEmblemComponent;
    [Bound] RewardItemPresenter _rewardItemPresenter, _fastRewardPrefab;
    [Bound] Label _timerText;
    [Bound] Button _getButton;
    [Bound] Node _checkmark;
    [Bound] FastRewardsController _fastRewards;
    /// <summary>
    /// True only while Take waits for the conflict check, so that a second tap cannot start a
    /// second claim.
    /// </summary>
    bool _isTaking;

    ClanImproveMessage Present => (ClanImproveMessage)MessageModel;
    /// <summary>
    /// The author counts as served and sees the checkmark instead of the button.
    /// </summary>
    bool IsTaken => IsOwn || Present.RewardGot;

    /// <summary>Remaining seconds.</summary>
    long Remaining => Present.ImproveRequestModel.ImproveTimeout - ServerController.GetServerTimeInSeconds().ServerTime;

    public override void Init(IClanMessage message, ChatTabController chat)
    {
        base.Init(message, chat);
        PrintLine(LocalizationManager.GetTranslation(IsOwn ? "clan_chat_present_own" : "clan_chat_present"), FindName(message.UserId));
        _clanEmblemComponent.Init(SystemController.User.clansData?.ClanEmblem ?? ClanEmblemComponent.None);
        // Only the first item is pictured, though Take collects the whole reward.
        if (Present.Reward.Reward is { rewards: [var first, ..] }) _rewardItemPresenter.Init(first);
        ShowState();
    }

    protected override void OnCreate()
    {
        _getButton.Clicked.Add(() => Take().Forget());
        // The callback is registered once and can run before Init, hence the null check.
        _timerText.CountDown(() => MessageModel == null ? null : IsTaken ? TimeLeft.Say("") : TimeLeft.Of(Remaining * TimeUtility.MillisecondsInSecond));
    }

    protected override void OnUpdate()
    {
        if (MessageModel != null) ShowState();
    }

    void ShowState()
    {
        _checkmark.ActiveSelf = IsTaken;
        _getButton.Node.ActiveSelf = !IsTaken;
        // With a timeout of 1000, server time 990 leaves 10 seconds; at 1000 the button stops
        // working.
        _getButton.Interactable = Remaining > 0 && !_isTaking;
    }

    async Task Take()
    {
        // Kept to compare after the wait, because Present follows whatever message is shown then.
        var present = Present;
        if (_isTaking || present.RewardGot || Remaining <= 0 || present.Reward.Reward is not { } reward) return;
        _isTaking = true;
        bool canContinue = await SystemController.StateConflictController.CanContinue();
        _isTaking = false;
        // The list may show another message here by now.
        if (!canContinue || !Exists || Present != present) return;
        present.RewardGot = true;
        Clans.SaveImproveGet(present.ImproveRequestModel);
        Clans.HandleImproveReward();
        _fastRewards.Init(reward, _fastRewardPrefab);
        _fastRewards.Collect(new RewardStatisticData("clans", "improve")).Forget();
        SystemController.UserController.SaveUserData().Forget();
    }
}
