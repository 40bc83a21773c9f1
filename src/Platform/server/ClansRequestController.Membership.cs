using core;
using engine;
using model.config;
using model.requests;

namespace server;

/// <summary>Finding, creating, managing, joining and leaving clans.</summary>
partial class ClansRequestController
{
    /// <returns>Whether the clan exists now, or null without an answer; and the new clan, which does not count its founder yet.</returns>
    public async Task<(bool? IsFounded, ClanRequestModel? Clan)> CreateClan(string name, string description, int level, ClanType type, string emblem)
    {
        ClanRequestModel? clan = null;
        return (await _unanswered.Send(Founding, name, async id =>
        {
            var answer = await Ask(
                new CreateClanRequest
                {
                    clan_name = name, description = description, emblem = emblem, type = type, min_level = level, report_id = id,
                    user_id = UserId, user_icon = User.userProfile.userImage ?? "", user_name = OwnName.Of(User.userProfile), user_levels = GetUserLevel(),
                    user_frame = User.userProfile.GetUserFrame(), skill_level = User.newEvents.SkillLevel,
                }, "create clan");
            clan = answer?.FirstOrDefault();
            return answer == null ? null : clan != null;
        }), clan);
    }

    public Task<bool> EditClan(string clanId, string name, string description, int level, ClanType type, string emblem) => IsTaken(
        new SaveClanRequest { clan_id = clanId, name = name, description = description, emblem = emblem, type = type, min_level = level }, "edit clan");

    /// <returns>The clan, which does not count the player yet.</returns>
    public async Task<ClanRequestModel?> EnterClan(string clanId) =>
        (await Ask(DescribeUser(new EnterClanRequest { clan_id = clanId, user_id = UserId, user_levels = GetUserLevel() }), "enter clan"))?.FirstOrDefault();

    /// <summary>Asks the leader of a private clan for admission.</summary>
    public Task<ClanJoinRequestResponse> SendEnterClanRequest(string clanId) =>
        AskToJoin(DescribeUser(new JoinClanRequest { clanId = clanId, userId = UserId, user_levels = GetUserLevel() }));

    /// <summary>Reports the player's appearance and progress. This also registers new players.</summary>
    public Task<bool> UpdateUser() => IsTaken(
        DescribeUser(new UpdateClanUserRequest { user_id = UserId, levels = GetUserLevel(), crowns = User.userProfile.CurrentLevelCapScore }), "update user");

    /// <summary>Makes up a player, who joins a public clan. For testers.</summary>
    public async Task<ClanRequestModel?> EnterCheatClan(string clanId) =>
        (await Ask(MakeUpUser(new EnterClanRequest { clan_id = clanId, user_levels = Chance.Play.Next(1, 2500) }), "enter clan"))?.FirstOrDefault();

    /// <summary>Makes up a player, who asks to join a private clan. For testers.</summary>
    public Task<ClanJoinRequestResponse> EnterRequestCheatClan(string clanId) =>
        AskToJoin(MakeUpUser(new JoinClanRequest { clan_id = clanId, user_levels = Chance.Play.Next(1, 2500) }));

    /// <summary>Changes a role on behalf of the clan's leader. For testers.</summary>
    public Task<bool> ChangeRoleCheatRequest(string adminId, string targetUser, ClanPlayerRole role) => IsTaken(
        new ChangeRoleRequest { target_id = targetUser, admin_id = adminId, role = role, testers_key = ServerAddresses.Current?.TestersKey }, "change role");

    public Task<bool> ChangeRoleRequest(string targetUser, ClanPlayerRole role) =>
        IsTaken(new ChangeRoleRequest { target_id = targetUser, role = role }, "change role");

    /// <summary>Accepts or rejects a player who has asked to join.</summary>
    public Task<bool> HandleClanRequest(string targetUser, bool accept) =>
        IsTaken(new HandleApplicationRequest { target_id = targetUser, resolution = accept ? 1 : 0 }, "handle request");

    /// <param name="count">Maximum number of clans; -1 for no limit, as for the other numbers.</param>
    public Task<List<ClanRequestModel>?> GetClans(int count, int minLevel, string name, bool allowPrivate, int mode, int minPlayers) => Ask(
        new ClansRequest
        {
            limit = count < 0 ? null : count, min_level = minLevel < 0 ? null : minLevel, name = name == "" ? null : name,
            min_players = minPlayers < 0 ? null : minPlayers, mode = mode, allow_private = allowPrivate,
        }, "get clans");

    /// <summary>Gets a clan with its members. Its leaders also get the requests to join.</summary>
    public async Task<ClanRequestModel?> GetClan(string id) =>
        (await Ask(new ClansRequest { clan_id = id, user_id = UserId, full = true }, "get clan"))?.FirstOrDefault();

    /// <summary>Checks whether a clan may have this name or description. Returns null if the servers have not answered.</summary>
    /// <param name="mode">1 for the player's own clan.</param>
    public async Task<CheckClanNameResult?> CheckName(string name, int mode)
    {
        string? answer = await Ask(new CheckClanNameRequest { name = name, mode = mode, clan_id = mode == 1 ? ClanId : null }, "check clan name");
        return answer == null ? null : new CheckClanNameResult(BlackListOk: answer != "deprecated name", IsFree: answer == OkResponse);
    }

    public Task<bool> LeaveClan(string clanId) => IsTaken(new LeaveClanRequest { clan_id = clanId }, "leave from");

    public Task<bool> Kick(string kickedUser) => Tell(new KickRequest { target_id = kickedUser }, "kick user");

    /// <summary>Gets the players who want to join.</summary>
    /// <param name="known">The ids of those to leave out.</param>
    /// <param name="most">Maximum number of players to return. Each of them needs its own request.</param>
    public async Task<List<ClanPlayerModel>?> GetApplications(string clanId, IReadOnlyList<string> known, int most)
    {
        if (!_requestController.CheckInternet()) return null;
        var clans = await Ask(new ClansRequest { clan_id = clanId, user_id = UserId, full = true }, "get applications");
        return await GetUsers((clans?.FirstOrDefault()?.Requests ?? []).Except(known), most);
    }

    /// <summary>Gets any player that the clans' server knows, with their clan.</summary>
    public Task<ClanPlayerModel?> GetUser(string user) => Ask(new ClanUserRequest { user_id = user }, "get user");

    /// <summary>Leaves out unknown players.</summary>
    async Task<List<ClanPlayerModel>> GetUsers(IEnumerable<string> ids, int most = int.MaxValue)
    {
        List<ClanPlayerModel> players = [];
        foreach (string id in ids)
        {
            if (await GetUser(id) is { } player) players.Add(player);
            if (players.Count == most) break;
        }
        return players;
    }

    static T DescribeUser<T>(T request) where T : LookRequest
    {
        (request.icon, request.name) = (User.userProfile.userImage ?? "", OwnName.Of(User.userProfile));
        (request.user_frame, request.skill_level) = (User.userProfile.GetUserFrame(), User.newEvents.SkillLevel);
        return request;
    }

    static T MakeUpUser<T>(T request) where T : LookRequest
    {
        var (random, icons) = (Chance.Play, SystemModel.ProfileModel.Icons);
        request.user_id = $"{Guid.NewGuid()}";
        (request.icon, request.name) = (icons[random.Next(Math.Max(icons.Count - 1, 1))].IconId, $"Player_{random.Next(100)}");
        (request.user_frame, request.skill_level) = ((UserFrame)random.Next(3), random.Next(3));
        return request;
    }

    async Task<ClanJoinRequestResponse> AskToJoin(JoinClanRequest request) =>
        CanSend(request) ? ClanJoinResponseToEnum(await Ask(request, "send request")) : ClanJoinRequestResponse.NoInternet;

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
