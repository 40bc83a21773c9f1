using core;
using engine;
using engine.tasks;
using model.config;
using model.user;
using popups;
using profile;

namespace clans;

/// <summary>Keeps what the game knows of the player's clan in step with the server.</summary>
partial class ClansController
{
    bool _activityUpdated, _isDisposed;

    /// <summary>Asks whether the player's clan is still the one that the game takes it for, and goes by the answer.</summary>
    /// <param name="withNotification">Tells the player of a change in a window.</param>
    public async Task<ClanCheckResult> CheckClan(bool withNotification)
    {
        if (await GetUser(UserId) is not { } record) return ClanCheckResult.Ok;
        var before = _user.clansData;
        if (record.ClanId == "")
        {
            if (before == null) return ClanCheckResult.Ok;
            ActionSystemController.RemoveAction(Priority.ClanNotification);
            if (withNotification) Notify(before, ClanNotificationType.Kick);
            await LoseClan();
            return ClanCheckResult.Kicked;
        }
        if (before?.ServerName == record.ClanId || await GetClan(record.ClanId) is not { } clan) return ClanCheckResult.Ok;
        await Join(clan, record.PlayerRole, isSeen: false);
        if (before != null) return ClanCheckResult.Ok;
        if (withNotification && _user.clansData is { } joined) Notify(joined, ClanNotificationType.Join);
        return ClanCheckResult.Added;
    }

    /// <summary>Reads the player's clan anew. Null when he is in none or the server cannot be heard.</summary>
    public async Task<ClanModel?> UpdateClanInfo()
    {
        if (await GetUser(UserId) is not { ClanId: not "" } record || await GetClan(record.ClanId) is not { } clan) return null;
        await SaveClan(clan, record.PlayerRole, _user.clansData?.ShowNotification ?? false);
        return clan;
    }

    /// <inheritdoc cref="UpdateClanInfo"/>
    /// <remarks>Does not ask whether the player has another one now.</remarks>
    public async Task<ClanModel?> GetUserClan()
    {
        if (_user.clansData?.ServerName is not { } id || await GetClan(id) is not { } clan || _user.clansData is not { } data || data.ServerName != id)
            return null;
        bool isChanged = data.Name != clan.Name || data.ClanEmblem != clan.Emblem;
        Describe(data, clan);
        if (isChanged) Features.Get<ProfileController>().SendProfile().Forget();
        return clan;
    }

    void SceneShown(Scene scene) => SceneShownAsync(scene).Forget();

    async Task SceneShownAsync(Scene scene)
    {
        (_newMessages, NewRequestsCount, IsSceneShown) = (0, 0, false);
        if (scene == Scene.Match3 || !await SystemController.ServerController.CheckInternetAsync() || _isDisposed) return;
        var record = await GetUser(UserId);
        if (record != null) await Follow(record);
        // A player who is new becomes known to the server by it.
        await Requests.UpdateUser();
        if (record == null || _isDisposed) return;
        OnlineController.Start();
        IsSceneShown = true;
        SceneShownWorked.Tell();
    }

    /// <summary>Brings what the game knows to what the server says of the player.</summary>
    async Task Follow(ClanPlayerModel record)
    {
        if (record.ClanId == "")
        {
            if (IsUserInClan()) Announce(static _ => ClanNotificationType.Kick);
            return;
        }
        bool isNew = !IsUserInClan(), isOther = _user.clansData?.ServerName != record.ClanId;
        if (await GetClan(record.ClanId) is not { } clan || _isDisposed) return;
        if (isOther) await Join(clan, record.PlayerRole, isSeen: false);
        else if (_user.clansData is { MaxPlayers: 0 }) await SaveClan(clan, record.PlayerRole, notify: false);
        if (isNew) Announce(static _ => ClanNotificationType.Join);
        await CheckNotifications(clan, record);
        CheckWaitingImproves();
    }

    /// <summary>The one way into a clan.</summary>
    async Task Join(IClanModel clan, ClanPlayerRole role, bool isSeen)
    {
        _user.clansData = null;
        await SaveClan(clan, role, isSeen);
        ClanEnter.Tell();
        OnlineController.SendOnline();
        foreach (var feature in Features.All<IFollowClan>().ToArray()) await feature.EnterClan();
    }

    /// <param name="notify">The player knows already what there is to see.</param>
    async Task SaveClan(IClanModel clan, ClanPlayerRole role, bool notify)
    {
        var data = _user.clansData ??= new ClansData { ChatOpenTime = Now - 5 };
        data.ServerName = clan.Id;
        data.MinLevel = clan.MinLevel;
        data.Role = role;
        data.ShowNotification = notify;
        data.CCode = clan.CCode;
        data.MaxPlayers = clan.MaxPlayers;
        Describe(data, clan);
        ActionSystemController.RemoveAction(Priority.ServerEventAd);
        await SystemController.UserController.SaveUserData(sendServer: true, addDelay: true);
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

    /// <summary>A clan is as active as its members, and as high as their levels.</summary>
    async Task OnLevelCompletedAsync()
    {
        if (!await SystemController.ServerController.CheckInternetAsync()) return;
        await Requests.UpdateUser();
        if (!IsUserInClan()) return;
        if (!_activityUpdated) _activityUpdated = await Requests.UpdateClanActivity();
        await GetUserClan();
    }
}
