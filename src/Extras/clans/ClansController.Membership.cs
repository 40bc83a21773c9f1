using core;
using model.config;
using server;
using shop;
using views;

namespace clans;

/// <summary>Finding, joining, founding, running and leaving a clan. What the server refuses changes nothing here.</summary>
partial class ClansController
{
    /// <summary>The number of players who ask to join that fit onto the screen. Each takes a request, so the others follow later.</summary>
    public const int ApplicationsPage = 10;

    /// <summary>The clan with its members, the furthest first. Null when there is no such clan or the server cannot be heard.</summary>
    public async Task<ClanModel?> GetClan(string id)
    {
        if (await Requests.GetClan(id) is not { } clan) return null;
        clan.Players = [.. clan.Players.OrderByDescending(static player => player.Levels)];
        if (clan.Id == _user.clansData?.ServerName) CacheClan = clan;
        return clan;
    }

    /// <summary>The numbers ask for nothing when they are -1.</summary>
    public async Task<List<ClanModel>> GetClans(int count, int minLevel, string name, bool allowPrivate, int mode, int minPlayers)
    {
        var clans = await Requests.GetClans(count, minLevel, name, allowPrivate, mode, minPlayers) ?? [];
        return [.. Model.OrderByDescending ? clans.OrderByDescending(static clan => clan.PlayersCount) : clans.OrderBy(static clan => clan.PlayersCount)];
    }

    /// <summary>Any but the player's own, and the last one found only when there is no other.</summary>
    public async Task<ClanModel?> GetRandomClan(int count, int minLevel, string name, bool allowPrivate, int minPlayers)
    {
        var clans = await GetClans(count, minLevel, name, allowPrivate, mode: 0, minPlayers);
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

    /// <summary>False, too, when the player cannot pay for it.</summary>
    public async Task<bool> CreateClan(string name, string description, int level, ClanType type, string emblem)
    {
        if (Model.CreateClanPrice is not { } price || !_user.money.EnoughMoney(price.getPrice())) return false;
        if (await Requests.CreateClan(name, description, level, type, emblem) is not { } founded) return false;
        if (!Features.Get<BankController>().TryPurchaseVirtualItem(price, delay: 0))
        {
            // The money went elsewhere meanwhile.
            await Requests.LeaveClan(founded.Id);
            return false;
        }
        founded.PlayersCount++;
        ClearLastTab();
        await Join(founded, ClanPlayerRole.Leader, isSeen: true);
        return true;
    }

    /// <summary>Called when the player has bought the coins that he lacked for founding a clan.</summary>
    public void BankWindowCallback() => OpenWindow(fromMeta: false, withHide: Window.Empty);

    /// <summary>Called when the player has left the bank without buying any.</summary>
    public void BankWindowClose() => OpenWindow(fromMeta: true, withHide: Window.Bank);

    /// <summary>Changes what the clan says of itself and whom it takes. Only its leader can do that.</summary>
    public async Task<bool> EditClan(string name, string description, int level, ClanType type, string emblem)
    {
        if (CurrentClan is not { } clan || !await Requests.EditClan(clan.Id, name, description, level, type, emblem)) return false;
        (clan.Name, clan.Description, clan.MinLevel, clan.Type, clan.Emblem) = (name, description, level, type, emblem);
        await SaveClan(clan, ClanPlayerRole.Leader, notify: true);
        SendStatistic("clans_edit", "apply", str5: emblem);
        return true;
    }

    public async Task<bool> LeaveClan()
    {
        if (_user.clansData is not { } clan || !await Requests.LeaveClan(clan.ServerName!)) return false;
        LeftClan();
        ClearLastTab();
        SendStatistic("clans", "real_leave", str2: clan.ServerName ?? "", int5: clan.PlayersCount, int6: clan.TotalLevel, int7: (int)clan.Role);
        await SystemController.UserController.SaveUserData(sendServer: true, addDelay: true);
        return true;
    }

    public Task<bool> KickUser(string playerId) => Requests.Kick(playerId);
    public Task<bool> ChangeRole(string userId, ClanPlayerRole role) => Requests.ChangeRoleRequest(userId, role);

    /// <summary>Gets the next players who ask to join. With less than <see cref="ApplicationsPage"/>, there are no more.</summary>
    /// <param name="known">The ids of those that the caller has already.</param>
    public async Task<List<ClanPlayerModel>> GetApplications(IReadOnlyList<string> known)
    {
        if ((CurrentClan ??= await GetUserClan()) is not { } clan) return [];
        var players = await Requests.GetApplications(clan.Id, known, ApplicationsPage) ?? [];
        foreach (var player in players) SplitLevels(player);
        return players;
    }

    /// <summary>Lets in a player who asks to join, or turns him away.</summary>
    public async Task<bool> HandleRequest(string userId, bool accept)
    {
        bool isDone = await Requests.HandleClanRequest(userId, accept);
        if (isDone && accept && _user.clansData is { } clan) clan.PlayersCount++;
        NewRequestsCount = Math.Max(NewRequestsCount - 1, 0);
        return isDone;
    }

    /// <summary>A player as the server knows him. When it is this one, he hears of a new role of his.</summary>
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

    /// <summary>Ranks members by their levels and then by their crowns, and puts them in that order.</summary>
    public static void CalcPositions(List<ClanPlayerModel> players)
    {
        foreach (var player in players)
        {
            // An older game does not know of all levels and has no crowns for them.
            if (GetVersion(player) < VersionOrigin.GetIntAppVersion()) player.Levels = Math.Min(player.Levels, SystemModel.Match3Levels.Quantity);
            else SplitLevels(player);
        }
        ClanPlayerModel[] ranked = [.. players.OrderByDescending(static player => player.Levels).ThenByDescending(static player => player.Crowns)];
        players.Clear();
        players.AddRange(ranked);
        for (int i = 0; i < ranked.Length; i++) ranked[i].Position = i;
    }

    /// <summary>What goes beyond the last level is crowns.</summary>
    static void SplitLevels(ClanPlayerModel player)
    {
        int last = SystemModel.Match3Levels.Quantity;
        if (player.Levels > last) (player.Levels, player.Crowns) = (last, player.Levels - last);
    }

    /// <summary>Games write it as a number, and without one it is this game's.</summary>
    static int GetVersion(ClanPlayerModel player) =>
        int.TryParse(player.app_version, out int number) ? number : VersionOrigin.GetIntAppVersion(player.app_version);

    static void OpenWindow(bool fromMeta, Window withHide) => Views.Show<BaseUIController<ClansWindowControllerParam>, ClansWindowControllerParam>(
        Window.ClanWindow, new ClansWindowControllerParam(fromMeta, ClanWindowTabs.Empty), withHide: withHide);
}
