using core;
using engine;
using engine.tasks;
using hud;
using model.config;
using model.user;
using popups;
using profile;
using views;

namespace clans;

/// <summary>Notifies the player about their clan, with the badge of its button and with windows.</summary>
partial class ClansController
{
    /// <summary>Number of answered requests for lives that is enough for now.</summary>
    const int EnoughAnswers = 5;

    int _newMessages, _calls;

    /// <summary>Number of requests for lives, messages, presents and players who want to join.</summary>
    public int NewRequestsCount { get; private set; }

    public (NotificatorState State, int Count) PreviousNotificatorState { get; set; }

    public NotificatorState GetNotificatorState(out int count)
    {
        count = NewRequestsCount;
        return SystemController.ServerController.CheckInternet() && _user.clansData is { ShowNotification: false } && count > 0
            ? NotificatorState.ActivityBig
            : NotificatorState.Disabled;
    }

    public HudButton HudButton => HudButton.Clans;
    public ShowButton CanShowButton() => new(CheckCondition(), "ClansButton", ResourceGroup.gui);

    /// <summary>Called when the player has read the chat.</summary>
    public void ClearNewMessages()
    {
        NewRequestsCount -= _newMessages;
        _newMessages = 0;
    }

    /// <summary>Called when the player has answered a request for lives.</summary>
    public void HandleHelpRequest() => CountCalls(_calls - 1);

    /// <summary>Called when the player has taken a present.</summary>
    public void HandleImproveReward() => NewRequestsCount--;

    /// <summary>Whether the button is shown. It stays once the player has reached the required level.</summary>
    public bool CheckCondition() =>
        (_user.clansActive || _user.MaxCompletedMatch3Level >= SystemModel.HudConfig.GlobalMapButton?.ShowCondition?.AfterLevel)
        && SystemController.ExpansionController.IsPackDownloaded(ResourceGroup.expansion_27_clans)
        && SystemController.ResourceManager.IsResourceGroupLoaded(ResourceGroup.expansion_27_clans);

    /// <summary>Resets everything after the player has left their clan. The caller saves.</summary>
    void LeftClan()
    {
        CurrentClan = CacheClan = null;
        _user.clansData = null;
        (_newMessages, _calls, NewRequestsCount) = (0, 0, 0);
        ChatController.Draft = "";
        OnlineController.Stop();
        LeftFromClan.Tell();
        Features.Get<ProfileController>().SendProfile().Forget();
    }

    /// <summary>Handles the loss of the clan through someone else.</summary>
    Task LoseClan()
    {
        LeftClan();
        return SystemController.UserController.SaveUserData();
    }

    async Task CheckNotifications(ClanModel clan, ClanPlayerModel record)
    {
        if (clan.Type == ClanType.Private && record.PlayerRole != ClanPlayerRole.Default) NewRequestsCount += clan.Requests.Length;
        await GetLivesRequests();
        _newMessages = (await ChatController.GetSystemMessages(from: 0, lastMessageId: 0) ?? [])
            .Count(message => message.Type == ClanMessageType.PlayerMessage && message.UserId != UserId && message.Date > _user.clansData?.ChatOpenTime);
        NewRequestsCount += _newMessages;
        if (_user.clansData is not { } data) return;
        NewRequestsCount += clan.Improves.Count(improve => improve.ImproveCreateTime > record.EnterDate && !data.ImprovesGot.ContainsKey(improve.Id));
        data.ShowNotification = NewRequestsCount < 1;
    }

    /// <summary>Updates the number of requests for lives that the player can answer.</summary>
    void CountCalls(int calls)
    {
        NewRequestsCount += calls - _calls;
        _calls = calls;
    }

    bool IsCalling(ClanLiveRequestModel member) =>
        member.LiveRequestDate > 0 && member.Id != UserId && member.LiveRequests.Length < EnoughAnswers && !member.LiveRequests.Contains(UserId);

    /// <summary>Shows a notification when no other window is open, if the player is still in a clan then.</summary>
    /// <param name="getNotice">Creates the notification at that time.</param>
    void Announce(Func<ClansData, ClanNotificationType> getNotice) => ActionSystemController.AddAction(Priority.ClanNotification, _ =>
    {
        if (_user.clansData is not { } clan) return;
        var notice = getNotice(clan);
        Notify(clan, notice);
        if (notice == ClanNotificationType.Kick) LoseClan().Forget();
    }, blockByLimit: false, canInvokeWithoutDelay: true);

    /// <summary>Only those who have founded a clan lead it from the beginning.</summary>
    static ClanNotificationType GetWelcome(ClansData clan) =>
        clan.Role == ClanPlayerRole.Leader ? ClanNotificationType.RiseLead : ClanNotificationType.Join;

    static void Notify(ClansData clan, ClanNotificationType notice, Window withHide = Window.Empty) =>
        Views.Show<BaseUIController<ClansOutOffWindowParams>, ClansOutOffWindowParams>(
            Window.ClanOffOutWindow, new ClansOutOffWindowParams(clan.Name ?? "", clan.ClanEmblem ?? "", notice), withHide: withHide);
}
