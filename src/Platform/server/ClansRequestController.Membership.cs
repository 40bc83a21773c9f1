using core;
using engine;
using model.config;

namespace server;

/// <summary>Looking for clans, founding and running them, coming and going.</summary>
partial class ClansRequestController
{
    /// <returns>The new clan, which does not count its founder yet.</returns>
    public async Task<ClanRequestModel?> CreateClan(string name, string description, int level, ClanType type, string emblem) =>
        (await Ask<List<ClanRequestModel>>("/create", "create clan", isForm: true,
            [
                ("clan_name", name), ("description", description), ("emblem", emblem), ("type", (int)type), ("min_level", level),
                ("user_id", UserId), ("user_icon", User.userProfile.userImage), ("user_name", OwnName.Of(User.userProfile)),
                ("user_levels", GetUserLevel()), ("user_frame", (int)User.userProfile.GetUserFrame()), ("skill_level", User.newEvents.SkillLevel),
            ]))?.FirstOrDefault();

    public Task<bool> EditClan(string clanId, string name, string description, int level, ClanType type, string emblem) =>
        IsTaken(Ask<string>("/save", "edit clan",
            ("clan_id", clanId), ("name", name), ("description", description), ("emblem", emblem), ("type", (int)type),
            ("min_level", level), ("user_id", UserId)));

    /// <returns>The clan, which does not count the player yet.</returns>
    public async Task<ClanRequestModel?> EnterClan(string clanId) =>
        (await Ask<List<ClanRequestModel>>(
            "/enter", "enter clan", [("clan_id", clanId), ("user_id", UserId), .. DescribeUser(), ("user_levels", GetUserLevel())]))?.FirstOrDefault();

    /// <summary>Asks the leader of a private clan.</summary>
    public async Task<ClanJoinRequestResponse> SendEnterClanRequest(string clanId)
    {
        if (!_requestController.CheckInternet()) return ClanJoinRequestResponse.NoInternet;
        return ClanJoinResponseToEnum(await Ask<string>("/send-request", "send request",
            [("clanId", clanId), ("userId", UserId), .. DescribeUser(), ("user_levels", GetUserLevel())]));
    }

    /// <summary>Tells how the player looks now, and how far he has come. The server learns in this way that there is such a player.</summary>
    public Task<bool> UpdateUser() => IsTaken(Ask<string>("/update-user", "update user",
        [("user_id", UserId), .. DescribeUser(), ("levels", GetUserLevel()), ("crowns", User.userProfile.CurrentLevelCapScore)]));

    /// <summary>For testers: somebody whom the servers do not know yet joins a public clan.</summary>
    public async Task<ClanRequestModel?> EnterCheatClan(string clanId) =>
        (await Ask<List<ClanRequestModel>>("/enter", "enter clan", [("clan_id", clanId), .. MakeUpUser()]))?.FirstOrDefault();

    /// <summary>For testers: somebody whom the servers do not know yet asks to join a private clan.</summary>
    public async Task<ClanJoinRequestResponse> EnterRequestCheatClan(string clanId) => !_requestController.CheckInternet() ? ClanJoinRequestResponse.NoInternet
        : ClanJoinResponseToEnum(await Ask<string>("/send-request", "send request", [("clan_id", clanId), .. MakeUpUser()]));

    /// <summary>For testers, who act for the leader of their clan.</summary>
    public Task<bool> ChangeRoleCheatRequest(string adminId, string targetUser, ClanPlayerRole role) => IsTaken(Ask<string>("/change-role", "change role",
        ("clan_id", ClanId), ("target_id", targetUser), ("admin_id", adminId), ("role", (int)role), ("testers_key", ServerAddresses.Current?.TestersKey)));

    public Task<bool> ChangeRoleRequest(string targetUser, ClanPlayerRole role) => IsTaken(Ask<string>("/change-role", "change role",
        ("clan_id", ClanId), ("target_id", targetUser), ("admin_id", UserId), ("role", (int)role)));

    /// <summary>Lets in a player who has asked, or turns him away.</summary>
    public Task<bool> HandleClanRequest(string targetUser, bool accept) => IsTaken(Ask<string>("/handle-request", "handle request",
        ("clan_id", ClanId), ("target_id", targetUser), ("admin_id", UserId), ("resolution", accept ? 1 : 0)));

    /// <param name="count">-1 for as many as there are; the other numbers ask for nothing then, either.</param>
    public Task<List<ClanRequestModel>?> GetClans(int count, int minLevel, string name, bool allowPrivate, int mode, int minPlayers)
    {
        List<(string, object?)> filter = [];
        if (count >= 0) filter.Add(("limit", count));
        if (minLevel >= 0) filter.Add(("min_level", minLevel));
        if (name != "") filter.Add(("name", name));
        if (minPlayers >= 0) filter.Add(("min_players", minPlayers));
        return Ask<List<ClanRequestModel>>("/get", "get clans", [.. filter, ("mode", mode), ("allow_private", allowPrivate ? "true" : "false")]);
    }

    /// <summary>With its members, and for those who run it with the players who ask to join.</summary>
    public async Task<ClanRequestModel?> GetClan(string id) =>
        (await Ask<List<ClanRequestModel>>("/get", "get clan", ("clan_id", id), ("user_id", UserId), ("full", "true")))?.FirstOrDefault();

    /// <summary>Whether a clan may be called so, or describe itself so. Null when nobody could be asked.</summary>
    /// <param name="mode">1 for a clan that there is already.</param>
    public async Task<CheckClanNameResult?> CheckName(string name, int mode)
    {
        if (!_requestController.CheckInternet()) return null;
        string? answer = await Ask<string>("/check-name", "check clan name", ("name", name), ("mode", mode));
        return answer == null ? null : new CheckClanNameResult(BlackListOk: answer != "deprecated name", IsFree: answer == OkResponse);
    }

    public Task<bool> LeaveClan(string clanId) => IsTaken(Ask<string>("/leave", "leave from", ("user_id", UserId), ("clan_id", clanId)));

    public Task<bool> Kick(string kickedUser) => Tell("/kick", "kick user", ("clan_id", ClanId), ("target_id", kickedUser), ("admin_id", UserId));

    /// <summary>The players who ask to join.</summary>
    public async Task<List<ClanPlayerModel>?> GetApplications(string clanId)
    {
        if (!_requestController.CheckInternet()) return null;
        var clans = await Ask<List<ClanRequestModel>>("/get", "get applications", ("clan_id", clanId), ("user_id", UserId), ("full", "true"));
        return await GetUsers(clans?.FirstOrDefault()?.Requests ?? []);
    }

    /// <summary>Any player whom the clans' server knows, with the clan that he is in.</summary>
    public Task<ClanPlayerModel?> GetUser(string user) => Ask<ClanPlayerModel>("/get-user", "get user", ("user_id", user));

    /// <summary>A player who is not known is left out.</summary>
    async Task<List<ClanPlayerModel>> GetUsers(IEnumerable<string> ids)
    {
        List<ClanPlayerModel> players = [];
        foreach (string id in ids)
            if (await GetUser(id) is { } player) players.Add(player);
        return players;
    }

    static (string, object?)[] DescribeUser() =>
    [
        ("icon", User.userProfile.userImage), ("name", OwnName.Of(User.userProfile)),
        ("user_frame", (int)User.userProfile.GetUserFrame()), ("skill_level", User.newEvents.SkillLevel),
    ];

    static (string, object?)[] MakeUpUser()
    {
        var (random, icons) = (Chance.Play, SystemModel.ProfileModel.Icons);
        return
        [
            ("user_id", $"{Guid.NewGuid()}"), ("icon", icons[random.Next(Math.Max(icons.Count - 1, 1))].IconId), ("name", $"Player_{random.Next(100)}"),
            ("user_levels", random.Next(1, 2500)), ("user_frame", random.Next(3)), ("skill_level", random.Next(3)),
        ];
    }

    static ClanJoinRequestResponse ClanJoinResponseToEnum(string? clanJoinResponse)
    {
        switch (clanJoinResponse)
        {
            case OkResponse: return ClanJoinRequestResponse.Ok;
            case "the player is already in the clan": return ClanJoinRequestResponse.AlreadyInOtherClan;
            case "the player is already in this clan": return ClanJoinRequestResponse.AlreadyInThisClan;
            case "the player is already send request to this clan": return ClanJoinRequestResponse.AlreadySendToThisClan;
            default:
                Log.Error($"Unknown ClanRequestResponse {clanJoinResponse}");
                return ClanJoinRequestResponse.Unknown;
        }
    }
}
