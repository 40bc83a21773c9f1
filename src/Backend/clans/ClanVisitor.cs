using Microsoft.AspNetCore.Http;
using model.config;
using model.requests;

namespace backend.clans;

/// <summary>The player who sends a request. Only they know the id that they send; answers contain the public ids of all others.</summary>
sealed class ClanVisitor(BaseClanRequest request, ClanRegister register, Testers testers, long now)
{
    /// <summary>Unix seconds.</summary>
    public long Now => now;

    /// <summary>The player's public id.</summary>
    public string Id { get; } = HiddenId.Of(request.Asker ?? "");

    /// <summary>
    /// Returns the clans that concern the player: their own, and those that they have asked to join. Others are not simulated, so that they stay as
    /// shown in the list.
    /// </summary>
    public IEnumerable<string> GetClans() =>
        register.GetAskedClans(Id).Append(register.FindPlayer(Id)?.Clan ?? "").Append((request as JoinClanRequest)?.clanId ?? "")
            .Where(static clan => clan != "").Distinct();

    /// <summary>Returns null for an unknown player. Testers can act for anyone.</summary>
    public ClanPlayer? Find()
    {
        string id = Need(request.Asker, "player");
        return register.FindPlayer(Id) ?? (testers.Sent(request) ? register.FindPlayer(id) : null);
    }

    /// <summary>Returns null for a player who is not in the clan that the request names.</summary>
    public ClanPlayer? FindMember() => Find() is { Clan: not "" } player && player.Clan == Need(request.clan_id, "clan") ? player : null;

    /// <summary>Finds another member of the same clan.</summary>
    public ClanPlayer? FindMate(ClanPlayer member, string id)
    {
        var other = register.FindPlayer(id) ?? (testers.Sent(request) ? register.FindPlayer(HiddenId.Of(id)) : null);
        return other?.Clan == member.Clan && other.Id != member.Id ? other : null;
    }

    /// <summary>Returns the player's private id if it is their own, or else the public one.</summary>
    public string Show(string id) => request.Asker is { Length: > 0 } own && id == Id ? own : id;

    public ClanPlayerModel Describe(ClanPlayer player) => player.Describe(Show(player.Id), now);

    /// <summary>Throws if the value is missing.</summary>
    public static string Need(string? value, string name) =>
        value is { Length: > 0 } ? value : throw new BadHttpRequestException($"The request does not name a {name}");
}
