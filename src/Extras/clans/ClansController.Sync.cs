using core;
using engine;
using engine.tasks;
using model.config;
using model.user;
using popups;
using profile;
using server;

namespace clans;

/// <summary>Synchronises the player's clan with the server.</summary>
partial class ClansController
{
    bool _activityUpdated, _isDisposed;

    /// <summary>Whether a new clan is being created, which the server may already show.</summary>
    bool _isFounding;

    /// <summary>Checks on the server whether the player is still in the same clan, and updates the local state.</summary>
    /// <param name="withNotification">Whether to show a window if something has changed.</param>
    /// <param name="withHide">A window for members, which is replaced by the notification if the player is no longer one.</param>
    public async Task<ClanCheckResult> CheckClan(bool withNotification, Window withHide = Window.Empty)
    {
        if (await GetUser(UserId) is not { } record) return ClanCheckResult.Ok;
        var before = _user.clansData;
        if (record.ClanId == "")
        {
            ForgetFounding();
            if (before == null) return ClanCheckResult.Ok;
            ActionSystemController.RemoveAction(Priority.ClanNotification);
            if (withNotification) Notify(before, ClanNotificationType.Kick, withHide);
            await LoseClan();
            return ClanCheckResult.Kicked;
        }
        if (before?.ServerName == record.ClanId || await GetClan(record.ClanId) is not { } clan) return ClanCheckResult.Ok;
        if (!await JoinFound(clan, record.PlayerRole) || before != null) return ClanCheckResult.Ok;
        if (withNotification && _user.clansData is { } joined) Notify(joined, GetWelcome(joined));
        return ClanCheckResult.Added;
    }

    /// <summary>Reloads the player's clan. Returns null if there is none or the server cannot be reached.</summary>
    public async Task<ClanModel?> UpdateClanInfo()
    {
        if (await GetUser(UserId) is not { ClanId: not "" } record || await GetClan(record.ClanId) is not { } clan) return null;
        await SaveClan(clan, record.PlayerRole, _user.clansData?.ShowNotification ?? false);
        return clan;
    }

    /// <inheritdoc cref="UpdateClanInfo"/>
    /// <remarks>Does not check whether the player is in another clan now.</remarks>
    public async Task<ClanModel?> GetUserClan()
    {
        if (_user.clansData?.ServerName is not { } id || await GetClan(id) is not { } clan || _user.clansData is not { } data || data.ServerName != id)
            return null;
        bool isChanged = data.Name != clan.Name || data.ClanEmblem != clan.Emblem;
        Describe(data, clan);
        if (isChanged) Features.Get<ProfileController>().SendProfile().Forget();
        return clan;
    }

    /// <summary>Reports the player's current appearance and progress, which the other members see.</summary>
    public Task UpdateUser() => Requests.UpdateUser();

    void SceneShown(Scene scene) => SceneShownAsync(scene).Forget();

    async Task SceneShownAsync(Scene scene)
    {
        (_newMessages, _calls, NewRequestsCount, IsSceneShown) = (0, 0, 0, false);
        if (scene == Scene.Match3 || !await SystemController.ServerController.CheckInternetAsync() || _isDisposed) return;
        var record = await GetUser(UserId);
        if (record != null) await Follow(record);
        // This also registers new players on the server.
        await Requests.UpdateUser();
        if (record == null || _isDisposed) return;
        OnlineController.Start();
        IsSceneShown = true;
        SceneShownWorked.Tell();
        // The player may have room for more lives now.
        await Requests.Unanswered.Repeat();
    }

    /// <summary>Updates the local state from the server's record of the player.</summary>
    async Task Follow(ClanPlayerModel record)
    {
        if (record.ClanId == "")
        {
            ForgetFounding();
            if (IsUserInClan()) Announce(static _ => ClanNotificationType.Kick);
            return;
        }
        bool isNew = !IsUserInClan(), isOther = _user.clansData?.ServerName != record.ClanId;
        if (await GetClan(record.ClanId) is not { } clan || _isDisposed) return;
        if (isOther)
        {
            if (!await JoinFound(clan, record.PlayerRole)) return;
        }
        else if (_user.clansData is { MaxPlayers: 0 }) await SaveClan(clan, record.PlayerRole, isSeen: false);
        if (isNew) Announce(GetWelcome);
        await CheckNotifications(clan, record);
        CheckWaitingImproves();
    }

    /// <summary>Enters the clan that the player has on the server. If they have founded it without getting an answer, they pay for it now.</summary>
    /// <returns>Whether the player has entered it now. Another check may have found it first.</returns>
    async Task<bool> JoinFound(ClanModel clan, ClanPlayerRole role)
    {
        if (_isFounding || _user.clansData?.ServerName == clan.Id) return false;
        if (UnansweredReports.Settle(ClansRequestController.Founding, clan.Name) && !await Pay(clan.Id)) return false;
        await Join(clan, role, isSeen: false);
        return true;
    }

    /// <summary>The server does not know a clan of the player, so the request to create one has not arrived.</summary>
    void ForgetFounding()
    {
        if (!_isFounding) UnansweredReports.SettleAll(ClansRequestController.Founding);
    }

    /// <summary>Enters a clan. All ways of joining lead here.</summary>
    async Task Join(IClanModel clan, ClanPlayerRole role, bool isSeen)
    {
        // The player may have changed clans on another computer. Events and notifications of the previous one must end.
        if (_user.clansData is { } last && last.ServerName != clan.Id) LeftClan();
        ActionSystemController.RemoveAction(Priority.ClanNotification);
        await SaveClan(clan, role, isSeen);
        ClanEnter.Tell();
        OnlineController.SendOnline();
        foreach (var feature in Features.All<IFollowClan>().ToArray()) await feature.EnterClan();
    }

    /// <param name="isSeen">Whether the player already knows the current content of the clan.</param>
    async Task SaveClan(IClanModel clan, ClanPlayerRole role, bool isSeen)
    {
        // Messages from the seconds before joining count as unread.
        var data = _user.clansData ??= new ClansData { ChatOpenTime = Now - 5 };
        data.ServerName = clan.Id;
        data.MinLevel = clan.MinLevel;
        data.Role = role;
        data.ShowNotification = isSeen;
        data.CCode = clan.CCode;
        data.MaxPlayers = clan.MaxPlayers;
        Describe(data, clan);
        ActionSystemController.RemoveAction(Priority.ServerEventAd);
        await SystemController.UserController.SaveUserData();
        await Features.Get<ProfileController>().SendProfile();
    }

    static void Describe(ClansData data, IClanModel clan)
    {
        data.Description = clan.Description;
        data.ClanName = clan.Name;
        data.PlayersCount = clan.PlayersCount;
        data.Type = clan.Type;
        data.ClanEmblem = clan.Emblem;
        data.TotalLevel = clan.ClanLevel;
    }

    void OnLevelCompleted(int old, int now) => OnLevelCompletedAsync().Forget();

    /// <summary>Updates the clan's activity and level, which depend on its members.</summary>
    async Task OnLevelCompletedAsync()
    {
        if (!await SystemController.ServerController.CheckInternetAsync()) return;
        await Requests.UpdateUser();
        if (!IsUserInClan()) return;
        if (!_activityUpdated) _activityUpdated = await Requests.UpdateClanActivity();
        await GetUserClan();
    }
}
