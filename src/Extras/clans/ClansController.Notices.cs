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

/// <summary>What the player is told of his clan: by the badge of its button, and in windows about himself.</summary>
partial class ClansController
{
    /// <summary>Members who have answered a call are enough then.</summary>
    const int EnoughAnswers = 5;

    int _newMessages;

    /// <summary>What waits for the player: calls for lives, messages, presents, and players who ask to join.</summary>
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

    /// <summary>The player has read the chat.</summary>
    public void ClearNewMessages()
    {
        NewRequestsCount -= _newMessages;
        _newMessages = 0;
    }

    /// <summary>The player has answered a call for lives.</summary>
    public void HandleHelpRequest() => NewRequestsCount--;

    /// <summary>The player has taken a present.</summary>
    public void HandleImproveReward() => NewRequestsCount--;

    /// <summary>The player is no longer in a clan. Whoever calls this saves.</summary>
    void LeftClan()
    {
        CurrentClan = CacheClan = null;
        _user.clansData = null;
        ChatController.Draft = "";
        OnlineController.Stop();
        LeftFromClan.Tell();
        Features.Get<ProfileController>().SendProfile().Forget();
    }

    /// <summary>Somebody else has put an end to it.</summary>
    Task LoseClan()
    {
        LeftClan();
        return SystemController.UserController.SaveUserData(sendServer: true, addDelay: true);
    }

    async Task CheckNotifications(ClanModel clan, ClanPlayerModel record)
    {
        if (clan.Type == ClanType.Private && record.PlayerRole != ClanPlayerRole.Default) NewRequestsCount += clan.Requests.Length;
        NewRequestsCount += (await GetLivesRequests() ?? []).Count(IsCalling);
        _newMessages = (await ChatController.GetSystemMessages(from: 0, lastMessageId: 0) ?? [])
            .Count(message => message.Type == ClanMessageType.PlayerMessage && message.UserId != UserId && message.Date > _user.clansData?.ChatOpenTime);
        NewRequestsCount += _newMessages;
        if (_user.clansData is not { } data) return;
        NewRequestsCount += clan.Improves.Count(improve => improve.ImproveCreateTime > record.EnterDate && !data.ImprovesGot.ContainsKey(improve.Id));
        data.ShowNotification = NewRequestsCount < 1;
    }

    bool IsCalling(ClanLiveRequestModel member) =>
        member.LiveRequestDate > 0 && member.Id != UserId && member.LiveRequests.Length < EnoughAnswers && !member.LiveRequests.Contains(UserId);

    /// <summary>Tells the player as soon as he is free to hear it, if he is in a clan then.</summary>
    /// <param name="getNotice">Asked at that time.</param>
    void Announce(Func<ClansData, ClanNotificationType> getNotice) => ActionSystemController.AddAction(Priority.ClanNotification, _ =>
    {
        if (_user.clansData is not { } clan) return;
        var notice = getNotice(clan);
        Notify(clan, notice);
        if (notice == ClanNotificationType.Kick) LoseClan().Forget();
    }, blockByLimit: false, canInvokeWithoutDelay: true);

    static void Notify(ClansData clan, ClanNotificationType notice) => Views.Show<BaseUIController<ClansOutOffWindowParams>, ClansOutOffWindowParams>(
        Window.ClanOffOutWindow, new ClansOutOffWindowParams(clan.Name ?? "", clan.ClanEmblem ?? "", notice));

    /// <summary>The button is there for whoever has come far enough for it once.</summary>
    public bool CheckCondition() =>
        (_user.clansActive || _user.MaxCompletedMatch3Level >= SystemModel.HudConfig.GlobalMapButton?.ShowCondition?.AfterLevel)
        && SystemController.ExpansionController.IsPackDownloaded(ResourceGroup.expansion_27_clans)
        && SystemController.ResourceManager.IsResourceGroupLoaded(ResourceGroup.expansion_27_clans);
}
