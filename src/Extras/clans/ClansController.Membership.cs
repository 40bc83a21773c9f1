using core;
using engine;
using model.config;
using server;
using shop;
using views;

namespace clans;

/// <summary>Finds, joins, creates, manages and leaves clans. Nothing changes locally if the server refuses.</summary>
partial class ClansController
{
    /// <summary>Number of requests to join that fit on the screen. Each needs its own call to the server, so the others are loaded later.</summary>
    public const int ApplicationsPage = 10;

    /// <summary>Longest time in seconds between the two taps of a double tap.</summary>
    const double DoubleTapTime = 0.5;

    double _answeredAt = double.NegativeInfinity;

    /// <summary>
    /// Whether the player has only just answered a request to join. The next request has moved to its place, where the second tap of a double tap would
    /// answer it, too.
    /// </summary>
    public bool HasJustAnswered => Engine.Current.Clock.UnscaledTime - _answeredAt < DoubleTapTime;

    /// <summary>Returns the clan with its members, highest levels first, or null if it does not exist or the server cannot be reached.</summary>
    public async Task<ClanModel?> GetClan(string id)
    {
        if (await Requests.GetClan(id) is not { } clan) return null;
        clan.Players = [.. clan.Players.OrderByDescending(static player => player.Levels)];
        if (clan.Id == _user.clansData?.ServerName) CacheClan = clan;
        return clan;
    }

    /// <summary>Searches clans. Numbers of -1 are ignored. Returns null if the server cannot be reached.</summary>
    public async Task<List<ClanModel>?> GetClans(int count, int minLevel, string name, bool allowPrivate, int mode, int minPlayers)
    {
        if (await Requests.GetClans(count, minLevel, name, allowPrivate, mode, minPlayers) is not { } clans) return null;
        return [.. Model.OrderByDescending ? clans.OrderByDescending(static clan => clan.PlayersCount) : clans.OrderBy(static clan => clan.PlayersCount)];
    }

    /// <summary>Returns a random result of a search, but not the player's own clan. The last result is only used if it is the only one.</summary>
    public async Task<ClanModel?> GetRandomClan(int count, int minLevel, string name, bool allowPrivate, int minPlayers)
    {
        var clans = await GetClans(count, minLevel, name, allowPrivate, mode: 0, minPlayers) ?? [];
        clans.RemoveAll(clan => clan.Id == _user.clansData?.ServerName);
        return clans.Count == 0 ? null : clans[Chance.Play.Next(Math.Max(clans.Count - 1, 1))];
    }

    public async Task<bool> EnterClan(ClanModel clan)
    {
        if (await Requests.EnterClan(clan.Id) is not { } entered) return false;
        entered.PlayersCount++;
        ClearLastTab();
        await Join(entered, ClanPlayerRole.Default, isSeen: true);
        SendStatistic("clans", "real_join");
        LastOpenTab = ClanWindowTabs.ChatTab;
        return true;
    }

    public Task<ClanJoinRequestResponse> SendEnterClanRequest(ClanModel clan) => Requests.SendEnterClanRequest(clan.Id);

    /// <summary>
    /// Creates a clan. Returns false if that fails or the player cannot afford it, and null without an answer. In that case the clan may exist: the
    /// player joins and pays as soon as the server shows it.
    /// </summary>
    public async Task<bool?> CreateClan(string name, string description, int level, ClanType type, string emblem)
    {
        if (Model.CreateClanPrice is not { } price || !_user.money.EnoughMoney(price.getPrice())) return false;
        _isFounding = true;
        try
        {
            var (isFounded, founded) = await Requests.CreateClan(name, description, level, type, emblem);
            if (founded == null) return isFounded;
            if (!await Pay(founded.Id)) return false;
            founded.PlayersCount++;
            ClearLastTab();
            await Join(founded, ClanPlayerRole.Leader, isSeen: true);
            return true;
        }
        finally
        {
            _isFounding = false;
        }
    }

    /// <summary>Called when the player has bought the coins that they needed to create a clan.</summary>
    public void BankWindowCallback() => OpenWindow(fromMeta: false, withHide: Window.Empty);

    /// <summary>Called when the player has left the shop without buying coins.</summary>
    public void BankWindowClose() => OpenWindow(fromMeta: true, withHide: Window.Bank);

    /// <summary>Changes the clan's description and requirements. Only its leader can do that.</summary>
    public async Task<bool> EditClan(string name, string description, int level, ClanType type, string emblem)
    {
        if (CurrentClan is not { } clan || !await Requests.EditClan(clan.Id, name, description, level, type, emblem)) return false;
        (clan.Name, clan.Description, clan.MinLevel, clan.Type, clan.Emblem) = (name, description, level, type, emblem);
        await SaveClan(clan, ClanPlayerRole.Leader, isSeen: true);
        SendStatistic("clans_edit", "apply", str5: emblem);
        return true;
    }

    public async Task<bool> LeaveClan()
    {
        if (_user.clansData is not { } clan) return false;
        if (await Requests.LeaveClan(clan.ServerName!)) LeftClan();
        // The answer may have been lost.
        else if (await CheckClan(withNotification: false) != ClanCheckResult.Kicked) return false;
        ClearLastTab();
        SendStatistic("clans", "real_leave", str2: clan.ServerName ?? "", int5: clan.PlayersCount, int6: clan.TotalLevel, int7: (int)clan.Role);
        await SystemController.UserController.SaveUserData();
        return true;
    }

    public Task<bool> KickUser(string playerId) => Requests.Kick(playerId);
    public Task<bool> ChangeRole(string userId, ClanPlayerRole role) => Requests.ChangeRoleRequest(userId, role);

    /// <summary>Returns the next players who want to join. If there are fewer than <see cref="ApplicationsPage"/>, they are the last.</summary>
    /// <param name="known">The ids of players that the caller already has.</param>
    public async Task<List<ClanPlayerModel>> GetApplications(IReadOnlyList<string> known)
    {
        if ((CurrentClan ??= await GetUserClan()) is not { } clan) return [];
        var players = await Requests.GetApplications(clan.Id, known, ApplicationsPage) ?? [];
        foreach (var player in players) SplitLevels(player);
        return players;
    }

    /// <summary>Accepts or rejects a player who wants to join.</summary>
    public async Task<bool> HandleRequest(string userId, bool accept)
    {
        bool isDone = await Requests.HandleClanRequest(userId, accept);
        if (isDone && accept && _user.clansData is { } clan) clan.PlayersCount++;
        NewRequestsCount = Math.Max(NewRequestsCount - 1, 0);
        _answeredAt = Engine.Current.Clock.UnscaledTime;
        return isDone;
    }

    /// <summary>Returns a player from the server. If it is the current player, also updates their role.</summary>
    public async Task<ClanPlayerModel?> GetUser(string userId)
    {
        var record = await Requests.GetUser(userId);
        if (record == null || userId != UserId || _user.clansData is not { } clan || clan.ServerName != record.ClanId) return record;
        int change = ClansHelper.RoleWeight(record.PlayerRole) - ClansHelper.RoleWeight(clan.Role);
        clan.Role = record.PlayerRole;
        if (change > 0) Announce(static clan => clan.Role == ClanPlayerRole.Leader ? ClanNotificationType.RiseLead : ClanNotificationType.Rise);
        else if (change < 0) Announce(static _ => ClanNotificationType.Decrease);
        return record;
    }

    /// <summary>Sorts members by level and then by crowns, and assigns their places.</summary>
    public static void CalcPositions(List<ClanPlayerModel> players)
    {
        foreach (var player in players)
        {
            // Older versions of the game do not know all levels, and have no crowns for them.
            if (GetVersion(player) < VersionOrigin.GetIntAppVersion()) player.Levels = Math.Min(player.Levels, SystemModel.Match3Levels.Quantity);
            else SplitLevels(player);
        }
        ClanPlayerModel[] ranked = [.. players.OrderByDescending(static player => player.Levels).ThenByDescending(static player => player.Crowns)];
        players.Clear();
        players.AddRange(ranked);
        for (int i = 0; i < ranked.Length; i++) ranked[i].Position = i;
    }

    /// <summary>Pays for a new clan. A player who has spent the coins in the meantime leaves it again.</summary>
    async Task<bool> Pay(string clanId)
    {
        if (Model.CreateClanPrice is { } price && Features.Get<BankController>().TryPurchaseVirtualItem(price, delay: 0)) return true;
        await Requests.LeaveClan(clanId);
        return false;
    }

    /// <summary>Converts levels beyond the last one to crowns.</summary>
    static void SplitLevels(ClanPlayerModel player)
    {
        int last = SystemModel.Match3Levels.Quantity;
        if (player.Levels > last) (player.Levels, player.Crowns) = (last, player.Levels - last);
    }

    /// <summary>Returns the player's version of the game as a number. Without one, returns the current version.</summary>
    static int GetVersion(ClanPlayerModel player) =>
        int.TryParse(player.app_version, out int number) ? number : VersionOrigin.GetIntAppVersion(player.app_version);

    static void OpenWindow(bool fromMeta, Window withHide) => Views.Show<BaseUIController<ClansWindowControllerParam>, ClansWindowControllerParam>(
        Window.ClanWindow, new ClansWindowControllerParam(fromMeta, ClanWindowTabs.Empty), withHide: withHide);
}
