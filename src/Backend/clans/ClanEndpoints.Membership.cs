/*
 * Answers the requests for finding clans and for changing who belongs to them. A handler takes the
 * asking player and the time from the visitor, reads the stored state from the register, checks
 * the rules and only then changes it, since the register checks no permissions. Handlers that
 * return a result answer a refusal with an empty list or a text, while those that return a bool
 * leave the answer to their caller. Creating, entering and asking to join begin with Register,
 * which stores the player's row that Join later updates, so the new appearance is kept even if the
 * rest is refused.
 */
using Microsoft.AspNetCore.Http;
using model.config;
using model.requests;

namespace backend.clans;

/// <summary>Finding, creating, managing, joining and leaving clans.</summary>
partial class ClanEndpoints
{
    /// <summary>Maximum numbers of clans in an answer, whatever the game requests.</summary>
    const int MostClans = 200, BestClans = 100;

    /// <summary>Returns one clan, or those that match. Without a name, clans in the player's language are preferred.</summary>
    IResult GetClans(ClansRequest request, ClanVisitor visitor)
    {
        // An unknown id gives an empty list. Only this way of asking adds the members; a search
        // returns clans without them.
        if (request.clan_id != null)
            return Answer.Data(request, _register.FindClan(request.clan_id, visitor.Now) is { } clan ? [Complete(clan, request, visitor)] : []);
        return Answer.Data(request, _register.FindClans(
            "WHERE (@1 OR type = 0) AND (@2 < 0 OR min_level <= @2) AND instr(folded, @3) AND (@3 <> '' OR @7 = '' OR (clans.country = 'DE') = (@7 = 'DE'))",
            "HAVING members >= @4 AND members < @5 ORDER BY random() LIMIT @6", visitor.Now,
            request.allow_private == true, request.min_level ?? -1, ClanRegister.Fold(request.name ?? ""),
            request.min_players ?? 0, string.IsNullOrEmpty(request.name) ? Rules.MaxClanPlayers : int.MaxValue,
            Math.Clamp(request.limit ?? MostClans, 0, MostClans), request.ccode ?? ""));
    }

    /// <summary>Adds the members. Members also get the presents, and leaders and deputies the requests to join.</summary>
    ClanRequestModel Complete(ClanRequestModel clan, ClansRequest request, ClanVisitor visitor)
    {
        var asker = string.IsNullOrEmpty(request.user_id) ? null : visitor.Find();
        clan.Players = [.. _register.GetMembers(clan.Id).Select(visitor.Describe)];
        // A missing or unregistered asker is null here, which differs from the id too, so
        // strangers get no more than the members.
        if (asker?.Clan != clan.Id) return clan;
        clan.Improves = _register.GetImproves(clan.Id, visitor.Now);
        foreach (var improve in clan.Improves) improve.UserId = visitor.Show(improve.UserId);
        if (asker.Manages) clan.Requests = _register.GetRequests(clan.Id);
        return clan;
    }

    /// <summary>Returns any player by their public id. Only the player themselves sees which clans they have asked to join.</summary>
    IResult GetUser(ClanUserRequest request, ClanVisitor visitor)
    {
        string id = ClanVisitor.Need(request.user_id, "player");
        // The id is tried as a public one first. Only if that finds nobody is it taken as the
        // player's own, which HiddenId turns into the stored id.
        if (_register.FindPlayer(id) is { } other) return Answer.Data(request, other.Describe(id, visitor.Now));
        if (_register.FindPlayer(HiddenId.Of(id)) is not { } asker) return Answer.Data(request, null);
        // The answer repeats the id that was sent, not the stored one.
        var answer = asker.Describe(id, visitor.Now);
        answer.Requests = _register.GetAskedClans(asker.Id);
        return Answer.Data(request, answer);
    }

    /// <summary>
    /// Type 0 ranks the clans of all countries, any other type those of the given country. The
    /// total is the sum of the members' levels.
    /// </summary>
    IResult GetLeaderboard(ClanLeaderboardRequest request, ClanVisitor visitor) => Answer.Data(request, _register.FindClans(
        "WHERE @1 = 0 OR clans.country = @2", "ORDER BY total DESC LIMIT @3", visitor.Now, request.type, request.ccode, BestClans));

    /// <summary>Returns the clan if enough of its members have played within the given minutes.</summary>
    IResult GetActiveClan(ActiveClanRequest request, ClanVisitor visitor)
    {
        // The long factor keeps a large interval from overflowing. An interval of 30 reaches back
        // 1800 seconds.
        long since = visitor.Now - request.interval * 60L;
        string id = ClanVisitor.Need(request.clan_id, "clan");
        // Simulated members count as active whatever the interval; real ones must have been seen
        // after that time.
        int members = _register.GetMembers(id).Count(member => member.HasPlayedSince(since));
        return Answer.Data(request, members >= request.min && _register.FindClan(id, visitor.Now) is { } clan ? [clan] : []);
    }

    /// <summary>Checks a clan's name or description.</summary>
    IResult CheckName(CheckClanNameRequest request, ClanVisitor visitor) => Answer.Data(
        request, Manners.IsRude(request.name) ? "deprecated name"
            : _register.IsFree(request.name, exceptClan: request.clan_id ?? "") ? "ok"
            : "the name is taken");

    /// <summary>Returns the new clan. A repeated request returns the same one, as long as the founder is in it.</summary>
    IResult Create(CreateClanRequest request, ClanVisitor visitor)
    {
        var founder = Register(visitor, request, request.user_icon, request.user_name, request.user_frame, request.skill_level, request.user_levels);
        bool isFounded = _reports.Take($"{request.Path} {visitor.Id}", request.report_id, () => Found(request, founder, visitor));
        // The founder is read again, because the record from above still shows them without the
        // new clan. One who has left since has an empty clan, which finds nothing.
        return Answer.Data(request, isFounded && _register.FindClan(visitor.Find()!.Clan, visitor.Now) is { } clan ? Welcome(clan) : []);
    }

    bool Found(CreateClanRequest request, ClanPlayer founder, ClanVisitor visitor)
    {
        var clan = new ClanModel
        {
            Name = request.clan_name.Trim(), Description = request.description.Trim(), Emblem = request.emblem, Type = request.type,
            MinLevel = request.min_level, CCode = Manners.ShowCode(request.ccode ?? ""),
        };
        // Games that send no id also repeat the request if the answer has been lost.
        if (founder is { Leads: true } && _register.FindClan(founder.Clan, visitor.Now) is { PlayersCount: 1 } own && own.Name == clan.Name) return true;
        // The founder must be in no clan. Nothing is written before this check, so a refusal
        // leaves no clan behind.
        if (founder.Clan != "" || !IsAllowed(clan) || !_register.IsFree(clan.Name)) return false;
        clan.Id = Guid.NewGuid().ToString();
        // The clan needs its leader at once: searches join clans with their players, so a clan
        // without members would never be found, yet would still occupy its name.
        _register.Found(clan, visitor.Now);
        _register.Join(founder, clan.Id, ClanPlayerRole.Leader, visitor.Now);
        return true;
    }

    IResult Enter(EnterClanRequest request, ClanVisitor visitor)
    {
        string id = ClanVisitor.Need(request.clan_id, "clan");
        // Registering first means that the level check below uses the levels from this very
        // request.
        var player = Register(visitor, request, request.user_levels);
        if (_register.FindClan(id, visitor.Now) is not { } clan) return Answer.Data(request, []);
        // A repeated request gets the same answer as the first, although the player is already a
        // member.
        if (player.Clan == clan.Id) return Answer.Data(request, Welcome(clan));
        // A level equal to the minimum is enough. Clans that are not public can only be entered
        // through an accepted request.
        if (player.Clan != "" || clan.Type != ClanType.Public || clan.MinLevel > player.Levels || !_register.HasRoom(clan.Id))
            return Answer.Data(request, []);
        _register.Join(player, clan.Id, ClanPlayerRole.Default, visitor.Now);
        // The clan must be read again, since Welcome subtracts the new member. With 7 members
        // before, this reads 8 and answers 7; the older object would give 6.
        return Answer.Data(request, Welcome(_register.FindClan(clan.Id, visitor.Now)!));
    }

    /// <summary>Returns the clan as it was before the player joined.</summary>
    static List<ClanRequestModel> Welcome(ClanRequestModel clan)
    {
        // The count must already include the player, so pass only a clan that was read after
        // joining.
        clan.PlayersCount--;
        return [clan];
    }

    IResult AskToJoin(JoinClanRequest request, ClanVisitor visitor)
    {
        string id = ClanVisitor.Need(request.clanId ?? request.clan_id, "clan");
        return Answer.Data(request, AskToJoin(id, Register(visitor, request, request.user_levels), visitor.Now));
    }

    /// <summary>
    /// Returns "ok" only if a new request was stored, otherwise the reason for the refusal.
    /// </summary>
    string AskToJoin(string id, ClanPlayer player, long now)
    {
        if (player.Clan != "") return player.Clan == id ? "the player is already in this clan" : "the player is already in the clan";
        if (_register.FindClan(id, now) is not { } clan) return "there is no such clan";
        // Whether there is room is not asked here, but when a request is accepted, as places may
        // become free until then.
        if (clan.MinLevel > player.Levels) return "the level is too low";
        return _register.Ask(player, id, now) ? "ok" : "the player is already send request to this clan";
    }

    bool Save(SaveClanRequest request, ClanVisitor visitor)
    {
        if (visitor.FindMember() is not { Leads: true } leader) return false;
        // The country is left out because the register does not update it.
        var clan = new ClanModel
        {
            Id = leader.Clan, Name = request.name.Trim(), Description = request.description.Trim(), Emblem = request.emblem, Type = request.type,
            MinLevel = request.min_level,
        };
        // The clan itself is excepted, or a leader could not change the description while keeping
        // the name.
        if (!IsAllowed(clan) || !_register.IsFree(clan.Name, exceptClan: clan.Id)) return false;
        _register.Save(clan, visitor.Now);
        return true;
    }

    bool Leave(LeaveClanRequest request, ClanVisitor visitor)
    {
        if (visitor.Find() is not { } player) return false;
        // The answer to the first request may have been lost.
        if (player.Clan == "") return true;
        // The clan must be the current one, so that a late repetition cannot take the player out
        // of a clan joined since.
        if (player.Clan != request.clan_id) return false;
        // The register also appoints a new leader, or deletes the clan if nobody is left.
        _register.Leave(player, ClanMessageType.PlayerLeft, visitor.Now);
        return true;
    }

    /// <summary>Removes a member. Deputies can only remove ordinary members.</summary>
    bool Kick(KickRequest request, ClanVisitor visitor)
    {
        if (visitor.FindMember() is not { Manages: true } manager || visitor.FindMate(manager, request.target_id) is not { } member) return false;
        // Manages is true of leaders and deputies alike, so a deputy can remove neither.
        if (member.Manages && !manager.Leads) return false;
        _register.Leave(member, ClanMessageType.PlayerKicked, visitor.Now);
        return true;
    }

    /// <summary>Changes a member's role. A leader who hands the clan over becomes a deputy.</summary>
    bool ChangeRole(ChangeRoleRequest request, ClanVisitor visitor)
    {
        if (visitor.FindMember() is not { Leads: true } leader || visitor.FindMate(leader, request.target_id) is not { } member) return false;
        // Any number other than the default role counts as managing, so an undefined one must not
        // be stored.
        if (!Enum.IsDefined(request.role)) throw new BadHttpRequestException($"There is no role {request.role}");
        if (request.role == member.Role) return true;
        // The old leader steps down first, so the clan never has two, and the messages appear in
        // that order.
        if (request.role == ClanPlayerRole.Leader) _register.SetRole(leader, ClanPlayerRole.Deputy, visitor.Now);
        _register.SetRole(member, request.role, visitor.Now);
        return true;
    }

    bool HandleApplication(HandleApplicationRequest request, ClanVisitor visitor)
    {
        if (visitor.FindMember() is not { Manages: true } manager) return false;
        // Without this check, managers could add players who never asked.
        if (!_register.GetRequests(manager.Clan).Contains(request.target_id)) return false;
        // Zero declines; any other number accepts.
        if (request.resolution == 0)
        {
            _register.DropRequest(request.target_id, manager.Clan);
            return true;
        }
        // If the clan is full, the request stays and can be accepted later.
        if (_register.FindPlayer(request.target_id) is not { Clan: "" } player || !_register.HasRoom(manager.Clan)) return false;
        // Joining also deletes the player's requests to other clans.
        _register.Join(player, manager.Clan, ClanPlayerRole.Default, visitor.Now);
        return true;
    }

    bool UpdateUser(UpdateClanUserRequest request, ClanVisitor visitor)
    {
        // This also renews the time at which the player was last seen, which keeps them online.
        Register(visitor, request, request.levels);
        return true;
    }

    ClanPlayer Register(ClanVisitor visitor, LookRequest look, int levels) =>
        Register(visitor, look, look.icon, look.name, look.user_frame, look.skill_level, levels);

    /// <summary>Stores the player's appearance. This also registers new players.</summary>
    ClanPlayer Register(ClanVisitor visitor, BaseClanRequest request, string icon, string name, UserFrame frame, int skill, int levels)
    {
        ClanVisitor.Need(request.Asker, "player");
        // Read before saving, to notice a changed appearance below.
        var before = _register.FindPlayer(visitor.Id);
        // Saving ignores the clan, role and activity given here, so a member stays in their clan.
        // Zeal 0 marks a real player.
        _register.Save(new ClanPlayer(
            visitor.Id, Manners.ShowName(name), Manners.ShowCode(icon), Enum.IsDefined(frame) ? frame : UserFrame.Default,
            Reach.LimitWins(skill), Reach.LimitLevelsAndCrowns(levels), Reach.LimitWins(request.current_level_cap_score),
            Manners.ShowCode(request.ccode ?? ""), Manners.ShowCode(request.app_version), visitor.Now, Zeal: 0, "", ClanPlayerRole.Default, 0, 0, 0));
        // Only the stored row has the clan and role, on which the callers base their decisions.
        var player = _register.FindPlayer(visitor.Id)!;
        // The chats of the other members show the new name and picture.
        if (before is { Clan: not "" } && (before.Name, before.Icon, before.Frame) != (player.Name, player.Icon, player.Frame))
            _register.Touch(player.Clan, visitor.Now);
        return player;
    }

    /// <summary>
    /// Unlike a player's name, unsuitable values are refused here and not adapted. The minimum
    /// level is valid if limiting it changes nothing.
    /// </summary>
    bool IsAllowed(ClanModel clan) =>
        Manners.IsReadable(clan.Name, Rules.MaxClanNameLength) && !Manners.IsRude(clan.Name)
        && clan.Description.Length <= Rules.MaxClanDescriptionLength && Manners.IsPlain(clan.Description) && !Manners.IsRude(clan.Description)
        && Rules.ClanEmblems.Exists(emblem => emblem.Id == clan.Emblem) && Enum.IsDefined(clan.Type)
        && clan.MinLevel == Reach.LimitLevelsAndCrowns(clan.MinLevel);
}
