/*
 * Shows one request for lives as a chat row, with a progress bar and a button that sends a life.
 * Init fills the row and runs again for the same message when the clan changes, while ShowProgress
 * animates an answer that ClanChat reports. Help sends the player's own life, adds it to the
 * shared request model, pays the reward and lets ClanChat remove the request once it is full.
 */
using System.Globalization;
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.ui.controls;
using model.config;
using rewards;
using views.kit.bubbles;
using views.kit.recipes;

namespace clans.chat;

/// <summary>A member asks for lives. The player gets a few coins for sending one.</summary>
public sealed class HelpRequestMessagePresenter : PlayerMessagePresenter
{
    const float FillTime = 0.5f;

    [Bound] Slider _slider;
    [Bound] Label _helpValueText, _rewardText;
    [Bound] Button _helpButton, _infoButton;
    [Bound] TextBubblePresenter _infoBubble;
    [Bound] FastRewardsController _fastRewards;
    [Bound] RewardItemPresenter _fastRewardPrefab;

    static ClansModel Model => SystemController.SystemModel.ClansModel;

    /// <summary>
    /// Read through the message each time, because ClanChat replaces the model when it polls the
    /// server.
    /// </summary>
    ClanLiveRequestModel Request => ((ClanLiveMessage)MessageModel).LiveRequestModel;
    protected override string SenderId => Request.Id;

    public override void Init(IClanMessage message, ChatTabController chat)
    {
        base.Init(message, chat);
        bool isOwn = Request.Id == UserId;
        Text.Text = LocalizationManager.GetTranslation(isOwn ? "clan_chat_help_text_for_player" : "clan_chat_help_text_for_all");
        _helpButton.Node.ActiveSelf = !isOwn;
        _infoButton.Node.ActiveSelf = isOwn;
        _rewardText.Text = $"+{Model.GoldForHelp}";
        // Without the cast, integer division would leave the bar empty until the last life: 2 of 5
        // would give 0 instead of 0.4.
        _slider.Value = Request.LiveRequests.Length / (float)Model.RequestLives;
        ShowAnswers();
    }

    /// <summary>Shows that another member has answered the request.</summary>
    public void ShowProgress()
    {
        ReadyToUseAnimations.DoAnimatedFillStaticTime(
            _slider, FillTime, Request.LiveRequests.Length / (float)Model.RequestLives, playProgressBarSound: true);
        ShowAnswers();
    }

    protected override void OnCreate()
    {
        _helpButton.Clicked.Add(() => Help().Forget());
        _infoButton.Clicked.Add(() =>
        {
            _infoBubble.Init(autoHide: true);
            _infoBubble.Show();
        });
    }

    void ShowAnswers()
    {
        _helpValueText.Text = string.Create(CultureInfo.InvariantCulture, $"{Request.LiveRequests.Length}/{Model.RequestLives}");
        // A player whose id is already among the answers can't send a second life to the same
        // request.
        _helpButton.Interactable = Request.LiveRequests.Length < Model.RequestLives && !Request.LiveRequests.Contains(UserId);
    }

    /// <summary>Sends a life. Nothing changes until the server has accepted it.</summary>
    async Task Help()
    {
        if (!Chat.CheckInternet()) return;
        // Kept for the checks after the wait, when the row may be destroyed or show another
        // message.
        var message = (ClanLiveMessage)MessageModel;
        var request = message.LiveRequestModel;
        // Disabled before the wait, so that a second click can't send another life. After a
        // refusal, ShowAnswers decides again.
        _helpButton.Interactable = false;
        Clans.SendStatistic("clans_main", "assists", int8: 1, str1: nameof(ClanWindowTabs.ChatTab));
        if (await Clans.SendLive(request.Id) != true)
        {
            if (Exists && MessageModel == message) ShowAnswers();
            await Chat.Messages.Refresh();
            return;
        }
        // Must precede ShowProgress, which reads the count. While the message holds this model, a
        // poll with the same count doesn't raise Answered again.
        request.LiveRequests = [.. request.LiveRequests, UserId];
        request.Helps++;
        Clans.HandleHelpRequest();
        Pay();
        if (Exists && MessageModel == message) ShowProgress();
        await Chat.Messages.RemoveIfAnswered(message);
    }

    void Pay()
    {
        var reward = ClansController.CreateHelpReward();
        // Without a row there is nothing to animate, so the reward is applied directly and the
        // player still gets it.
        if (!Exists)
        {
            reward.Apply(SystemController.User, delay: 0, SystemController);
            return;
        }
        _fastRewards.Init(reward, _fastRewardPrefab);
        _fastRewards.Collect(new RewardStatisticData("clans", "help")).Forget();
    }
}
