using Microsoft.AspNetCore.Http;
using model.config;

namespace backend.clans;

/// <summary>What a player asks, and who he is: only he knows the id that he asks with. Others stand in it by the ids that everybody knows.</summary>
sealed class ClanRequest(Parameters parameters, ClanRegister register, Testers testers, long now)
{
    string _user = "";

    public long Now => now;
    public string this[string name] => parameters[name];

    /// <summary>A value without which the request makes no sense; a request without it is refused.</summary>
    public string Need(string name) => parameters[name] is { Length: > 0 } value ? value : throw new BadHttpRequestException($"There is no {name}");

    public int GetNumber(string name) => parameters.GetNumber<int>(name);

    /// <summary>
    /// Those that the player has to do with: his own, and those that he has asked to let him in. One that he only looks at stays as the list
    /// has shown it.
    /// </summary>
    public IEnumerable<string> GetClans()
    {
        string user = HiddenId.Of(new[] { "user_id", "userId", "admin_id" }.Select(name => parameters[name]).FirstOrDefault(static id => id != "", ""));
        return register.GetAskedClans(user).Append(register.FindPlayer(user)?.Clan ?? "").Append(parameters["clanId"])
            .Where(static clan => clan != "").Distinct();
    }

    public long GetLongNumber(string name) => parameters.GetNumber<long>(name);
    public bool Has(string name) => parameters.Has(name);

    /// <summary>The id by which others know who asks.</summary>
    /// <param name="name">The parameter that has his own.</param>
    public string GetAsker(string name = "user_id") => HiddenId.Of(_user = Need(name));

    /// <summary>Null for somebody whom the server has never heard of. Testers speak for anybody.</summary>
    public ClanPlayer? FindAsker(string name = "user_id") =>
        register.FindPlayer(GetAsker(name)) ?? (testers.Ask(parameters) ? register.FindPlayer(Need(name)) : null);

    /// <summary>Null when he is not in the clan that he speaks of.</summary>
    public ClanPlayer? FindMember(string name = "user_id") => FindAsker(name) is { Clan: not "" } player && player.Clan == Need("clan_id") ? player : null;

    /// <summary>Another member of the same clan.</summary>
    public ClanPlayer? FindMate(ClanPlayer member, string name)
    {
        var other = register.FindPlayer(Need(name)) ?? (testers.Ask(parameters) ? register.FindPlayer(HiddenId.Of(Need(name))) : null);
        return other?.Clan == member.Clan && other.Id != member.Id ? other : null;
    }

    /// <summary>A player who asks stands in the answer by his own id.</summary>
    public string Show(string id) => _user != "" && id == HiddenId.Of(_user) ? _user : id;

    public ClanPlayerModel Describe(ClanPlayer player) => player.Describe(Show(player.Id), now);
}
