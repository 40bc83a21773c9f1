using Microsoft.AspNetCore.Http;
using model.config;

namespace backend.clans;

/// <summary>Looking for clans, founding and running them, coming and going.</summary>
partial class ClanEndpoints
{
    /// <summary>However many a game asks for.</summary>
    const int MostClans = 200, BestClans = 100;

    /// <summary>One clan, or those that fit. Who does not look for a name is shown clans that speak his language.</summary>
    object GetClans(ClanRequest request)
    {
        if (request.Has("clan_id"))
            return _register.FindClan(request["clan_id"], request.Now) is { } clan ? [Complete(clan, request)] : Array.Empty<ClanModel>();
        return _register.FindClans(
            "WHERE (@1 OR type = 0) AND (@2 < 0 OR min_level <= @2) AND instr(folded, @3) AND (@3 <> '' OR @7 = '' OR (clans.country = 'DE') = (@7 = 'DE'))",
            "HAVING members >= @4 AND members < @5 ORDER BY random() LIMIT @6", request.Now,
            request["allow_private"] == "true", request.Has("min_level") ? request.GetNumber("min_level") : -1, ClanRegister.Fold(request["name"]),
            request.GetNumber("min_players"), request["name"] == "" ? Rules.MaxClanPlayers : int.MaxValue,
            request.Has("limit") ? Math.Clamp(request.GetNumber("limit"), 0, MostClans) : MostClans, request["ccode"]);
    }

    /// <summary>Adds the members; for them also their presents, and for those who manage the clan the players who ask to join.</summary>
    ClanModel Complete(ClanModel clan, ClanRequest request)
    {
        var asker = request["user_id"] == "" ? null : request.FindAsker();
        clan.Players = [.. _register.GetMembers(clan.Id).Select(request.Describe)];
        if (asker?.Clan != clan.Id) return clan;
        clan.Improves = _register.GetImproves(clan.Id, request.Now);
        foreach (var improve in clan.Improves) improve.UserId = request.Show(improve.UserId);
        if (asker.Manages) clan.Requests = _register.GetRequests(clan.Id);
        return clan;
    }

    /// <summary>Anybody may ask for anybody, by the id that he knows him by. Which clans somebody has asked to join only he hears.</summary>
    object? GetUser(ClanRequest request)
    {
        string id = request.Need("user_id");
        if (_register.FindPlayer(id) is { } other) return other.Describe(id, request.Now);
        if (_register.FindPlayer(HiddenId.Of(id)) is not { } asker) return null;
        var answer = asker.Describe(id, request.Now);
        answer.Requests = _register.GetAskedClans(asker.Id);
        return answer;
    }

    object GetLeaderboard(ClanRequest request) => _register.FindClans(
        "WHERE @1 = 0 OR clans.country = @2", "ORDER BY total DESC LIMIT @3", request.Now, request.GetNumber("type"), request["ccode"], BestClans);

    /// <summary>The clan, if enough of its members have played in so many minutes.</summary>
    object GetActiveClan(ClanRequest request)
    {
        long since = request.Now - request.GetLongNumber("interval") * 60;
        int members = _register.GetMembers(request.Need("clan_id")).Count(member => member.HasPlayedSince(since));
        return members >= request.GetNumber("min") && _register.FindClan(request["clan_id"], request.Now) is { } clan ? [clan] : Array.Empty<ClanModel>();
    }

    /// <summary>For a clan's name and for what it says of itself.</summary>
    object CheckName(ClanRequest request)
    {
        string name = request["name"];
        return Manners.IsRude(name) ? "deprecated name" : _register.IsFree(name) ? "ok" : "the name is taken";
    }

    object Create(ClanRequest request)
    {
        var founder = Register(request, "user_icon", "user_name", "user_levels");
        var clan = ReadClan(request, "clan_name");
        clan.CCode = Manners.ShowCode(request["ccode"]);
        // The answer to the first request may have been lost.
        if (founder is { Leads: true } && _register.FindClan(founder.Clan, request.Now) is { PlayersCount: 1 } own && own.Name == clan.Name)
            return Welcome(own);
        if (founder.Clan != "" || !IsAllowed(clan) || !_register.IsFree(clan.Name)) return Array.Empty<ClanModel>();
        clan.Id = Guid.NewGuid().ToString();
        _register.Found(clan, request.Now);
        _register.Join(founder, clan.Id, ClanPlayerRole.Leader, request.Now);
        return Welcome(_register.FindClan(clan.Id, request.Now)!);
    }

    object Enter(ClanRequest request)
    {
        var player = Register(request, "icon", "name", "user_levels");
        if (_register.FindClan(request.Need("clan_id"), request.Now) is not { } clan) return Array.Empty<ClanModel>();
        if (player.Clan == clan.Id) return Welcome(clan);
        if (player.Clan != "" || clan.Type != ClanType.Public || clan.MinLevel > player.Levels || !_register.HasRoom(clan.Id)) return Array.Empty<ClanModel>();
        _register.Join(player, clan.Id, ClanPlayerRole.Default, request.Now);
        return Welcome(_register.FindClan(clan.Id, request.Now)!);
    }

    /// <summary>To whoever joins a clan it is described as it was before him.</summary>
    static ClanModel[] Welcome(ClanModel clan)
    {
        clan.PlayersCount--;
        return [clan];
    }

    object SendRequest(ClanRequest request)
    {
        var player = Register(request, "icon", "name", "user_levels", user: request.Has("userId") ? "userId" : "user_id");
        string id = request["clanId"] is { Length: > 0 } named ? named : request.Need("clan_id");
        if (player.Clan != "") return player.Clan == id ? "the player is already in this clan" : "the player is already in the clan";
        if (_register.FindClan(id, request.Now) is not { } clan) return "there is no such clan";
        if (clan.MinLevel > player.Levels) return "the level is too low";
        return _register.Ask(player, id, request.Now) ? "ok" : "the player is already send request to this clan";
    }

    bool Save(ClanRequest request)
    {
        if (request.FindMember() is not { Leads: true } leader) return false;
        var clan = ReadClan(request, "name");
        clan.Id = leader.Clan;
        if (!IsAllowed(clan) || !_register.IsFree(clan.Name, exceptClan: clan.Id)) return false;
        _register.Save(clan, request.Now);
        return true;
    }

    bool Leave(ClanRequest request)
    {
        if (request.FindAsker() is not { } player) return false;
        // The answer to the first request may have been lost.
        if (player.Clan == "") return true;
        if (player.Clan != request["clan_id"]) return false;
        _register.Leave(player, ClanMessageType.PlayerLeft, request.Now);
        return true;
    }

    /// <summary>Deputies send away only those who have no part in managing the clan.</summary>
    bool Kick(ClanRequest request)
    {
        if (request.FindMember("admin_id") is not { Manages: true } manager || request.FindMate(manager, "target_id") is not { } member) return false;
        if (member.Manages && !manager.Leads) return false;
        _register.Leave(member, ClanMessageType.PlayerKicked, request.Now);
        return true;
    }

    /// <summary>A player who hands the clan over stays as a deputy.</summary>
    bool ChangeRole(ClanRequest request)
    {
        if (request.FindMember("admin_id") is not { Leads: true } leader || request.FindMate(leader, "target_id") is not { } member) return false;
        var role = (ClanPlayerRole)request.GetNumber("role");
        if (!Enum.IsDefined(role)) throw new BadHttpRequestException($"There is no role {role}");
        if (role == member.Role) return true;
        if (role == ClanPlayerRole.Leader) _register.SetRole(leader, ClanPlayerRole.Deputy, request.Now);
        _register.SetRole(member, role, request.Now);
        return true;
    }

    bool HandleRequest(ClanRequest request)
    {
        if (request.FindMember("admin_id") is not { Manages: true } manager) return false;
        string target = request.Need("target_id");
        if (!_register.GetRequests(manager.Clan).Contains(target)) return false;
        if (request.GetNumber("resolution") == 0)
        {
            _register.DropRequest(target, manager.Clan);
            return true;
        }
        if (_register.FindPlayer(target) is not { Clan: "" } player || !_register.HasRoom(manager.Clan)) return false;
        _register.Join(player, manager.Clan, ClanPlayerRole.Default, request.Now);
        return true;
    }

    bool UpdateUser(ClanRequest request)
    {
        Register(request, "icon", "name", "levels");
        return true;
    }

    /// <summary>A player who says how he looks is known from then on.</summary>
    ClanPlayer Register(ClanRequest request, string icon, string name, string levels, string user = "user_id")
    {
        string id = request.GetAsker(user);
        var frame = (UserFrame)request.GetNumber("user_frame");
        _register.Save(new ClanPlayer(
            id, Manners.ShowName(request[name]), Manners.ShowCode(request[icon]), Enum.IsDefined(frame) ? frame : UserFrame.Default,
            Reach.LimitWins(request.GetNumber("skill_level")), Reach.LimitLevelsAndCrowns(request.GetNumber(levels)),
            Reach.LimitWins(request.GetNumber("current_level_cap_score")), Manners.ShowCode(request["ccode"]), Manners.ShowCode(request["app_version"]),
            request.Now, Zeal: 0, "", ClanPlayerRole.Default, 0, 0, 0));
        return _register.FindPlayer(id)!;
    }

    static ClanModel ReadClan(ClanRequest request, string name) => new()
    {
        Name = request[name].Trim(), Description = request["description"].Trim(), Emblem = request["emblem"], Type = (ClanType)request.GetNumber("type"),
        MinLevel = request.GetNumber("min_level"),
    };

    bool IsAllowed(ClanModel clan) =>
        Manners.IsReadable(clan.Name, Rules.MaxClanNameLength) && !Manners.IsRude(clan.Name)
        && clan.Description.Length <= Rules.MaxClanDescriptionLength && Manners.IsPlain(clan.Description) && !Manners.IsRude(clan.Description)
        && Rules.ClanEmblems.Exists(emblem => emblem.Id == clan.Emblem) && Enum.IsDefined(clan.Type)
        && clan.MinLevel == Reach.LimitLevelsAndCrowns(clan.MinLevel);
}
