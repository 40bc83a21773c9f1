using backend.clans;
using model.user;

namespace backend.events;

/// <summary>
/// Scores of clans and their members in an event: those of real players come from their games, those of simulated ones only depend on the time.
/// </summary>
sealed class ClanBoard(Database database, ClanRegister clans, TimeProvider time)
{
    /// <summary>Number of groups of competing clans.</summary>
    const int Groups = 5;

    const double Day = 24 * 60 * 60;

    /// <summary>Whether the player belongs to the clan.</summary>
    public bool IsMember(string user, string? clan) => !string.IsNullOrEmpty(clan) && clans.FindPlayer(HiddenId.Of(user))?.Clan == clan;

    /// <summary>Whether enough members are active for the clan to compete.</summary>
    public bool IsActive(string clan)
    {
        long since = time.GetUtcNow().AddDays(-2).ToUnixTimeSeconds();
        return clans.GetMembers(clan).Count(member => member.HasPlayedSince(since)) >= 5;
    }

    /// <summary>Returns simulated members, including those who have left, and real members who have not joined the event.</summary>
    /// <param name="players">The members who have joined.</param>
    public IEnumerable<EventPlayerModel> GetMembers(LiveEvent live, string clan, IReadOnlyList<Session> players, long now) =>
    [
        .. clans.GetMembers(clan).Where(member => member.IsPerson && !players.Any(player => HiddenId.Of(player.User) == member.Id))
            .Select(member => new EventPlayerModel
            {
                user_id = member.Id, user_name = member.Name, avatar = member.Icon, skill_level = member.Skill, group_id = clan,
            }),
        .. GetHelpers(live, now).Where(helper => helper.Clan == clan)
            .Select(helper => new EventPlayerModel
            {
                user_id = helper.Player, user_name = helper.Name, avatar = helper.Icon, score = helper.Score, group_id = clan,
            }),
    ];

    /// <summary>Returns the clan's opponents.</summary>
    public IEnumerable<EventPlayerModel> GetRivals(LiveEvent live, string clan, long now)
    {
        int ownGroup = GetGroup(live, clan);
        var scores = database.Read(
            "SELECT team, sum(score) FROM sessions WHERE event = @0 GROUP BY team", static row => (Clan: row.GetString(0), Score: row.GetInt64(1)), live.Id)
            .ToDictionary(static one => one.Clan, static one => one.Score);
        foreach (var helper in GetHelpers(live, now)) scores[helper.Clan] = scores.GetValueOrDefault(helper.Clan) + helper.Score;
        return from rival in clans.FindClans("", "", now)
               where GetGroup(live, rival.Id) == ownGroup
               select new EventPlayerModel
               {
                   user_id = rival.Id, user_name = rival.Name, avatar = rival.Emblem, god = rival.Id == clan,
                   score = (int)Math.Min(scores.GetValueOrDefault(rival.Id), int.MaxValue),
               };
    }

    static int GetGroup(LiveEvent live, string clan) => (int)(new Opponent($"{live.Id} {clan}", 0).Skill * Groups);

    /// <summary>Returns the scores of all simulated players, for each clan that they were in.</summary>
    IEnumerable<(string Clan, string Player, string Name, string Icon, int Score)> GetHelpers(LiveEvent live, long now) => database.Read(
        """
        SELECT clan, id, name, icon, zeal, entered, @1 FROM clan_players WHERE zeal > 0 AND clan <> ''
        UNION ALL SELECT clan, player, name, icon, zeal, entered, gone FROM clan_leavers WHERE gone > @0
        """,
        row => (row.GetString(0), row.GetString(1), row.GetString(2), row.GetString(3),
            GetScore(live, row.GetString(1), row.GetInt32(4), row.GetInt64(5), row.GetInt64(6))),
        live.Start, now);

    /// <summary>Returns the score for winning levels at the player's own pace.</summary>
    static int GetScore(LiveEvent live, string player, int zeal, long from, long to)
    {
        double days = Math.Max(Math.Min(to, live.End) - Math.Max(from, live.Start), 0) / Day;
        return (int)(zeal * days + new Opponent($"{live.Id} {player}", 0).Skill) * live.Contest.Points;
    }
}
