using backend.clans;
using model.config;
using model.user;

namespace backend.events;

/// <summary>How clans and their members do in an event: people by what their games tell, the others by the time alone.</summary>
sealed class ClanBoard(Database database, ClanRegister clans, TimeProvider time)
{
    /// <summary>So many groups of clans play against each other.</summary>
    const int Groups = 5;

    const double Day = 24 * 60 * 60;

    /// <summary>A player belongs to the clan that he plays for.</summary>
    public bool IsMember(string user, string clan) => clan != "" && clans.FindPlayer(HiddenId.Of(user))?.Clan == clan;

    /// <summary>A clan in which few play would only stand at the end of the board.</summary>
    public bool IsActive(string clan) => clans.GetMembers(clan).Count(member => member.Seen > time.GetUtcNow().ToUnixTimeSeconds() - 2 * Day) >= 5;

    /// <summary>The members of a clan who are made up, and those who have not joined the event.</summary>
    /// <param name="players">Those who have.</param>
    public IEnumerable<EventPlayerModel> GetMembers(LiveEvent live, string clan, IReadOnlyList<Session> players, long now) =>
        from member in clans.GetMembers(clan)
        where !players.Any(player => HiddenId.Of(player.User) == member.Id)
        select new EventPlayerModel
        {
            user_id = member.Id, user_name = member.Name, avatar = member.Icon, skill_level = member.Skill, score = member.IsPerson ? 0 : GetScore(live, member.Id, member.Zeal, now), group_id = clan,
        };

    /// <summary>The clans that play against this one.</summary>
    public IEnumerable<EventPlayerModel> GetRivals(LiveEvent live, string clan, long now)
    {
        int ownGroup = GetGroup(live, clan);
        var scores = database.Read("SELECT team, sum(score) FROM sessions WHERE event = @0 GROUP BY team", static row => (Clan: row.GetString(0), Score: row.GetInt64(1)), live.Id)
            .ToDictionary(static one => one.Clan, static one => one.Score);
        foreach (var (id, player, zeal) in database.Read("SELECT clan, id, zeal FROM clan_players WHERE zeal > 0 AND clan <> ''",
            static row => (row.GetString(0), row.GetString(1), row.GetInt32(2))))
            if (GetGroup(live, id) == ownGroup) scores[id] = scores.GetValueOrDefault(id) + GetScore(live, player, zeal, now);
        return from rival in clans.FindClans("", "", now)
               where GetGroup(live, rival.Id) == ownGroup
               select new EventPlayerModel
               {
                   user_id = rival.Id, user_name = rival.Name, avatar = rival.Emblem, god = rival.Id == clan,
                   score = (int)Math.Min(scores.GetValueOrDefault(rival.Id), int.MaxValue),
               };
    }

    static int GetGroup(LiveEvent live, string clan) => (int)(new Opponent($"{live.Id} {clan}", 0).Skill * Groups);

    /// <summary>Everybody wins as many levels in a day as is his way.</summary>
    static int GetScore(LiveEvent live, string player, int zeal, long now)
    {
        double days = Math.Max(Math.Min(now, live.End) - live.Start, 0) / Day;
        return (int)(zeal * days + new Opponent($"{live.Id} {player}", 0).Skill) * live.Contest.Points;
    }
}
