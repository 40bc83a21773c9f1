using core;
using model.user;

namespace leaderboards;

/// <summary>Calculates the places on a board.</summary>
public static class Standings
{
    /// <summary>Converts the server's rows. The player's own row gets their current name and picture.</summary>
    /// <param name="waiting">Points that the server does not know yet.</param>
    public static List<LeaderboardPlayer> Create(IReadOnlyCollection<EventPlayerModel> rows, int waiting)
    {
        var (profile, id) = (BaseController.SystemController.User.userProfile, BaseController.SystemController.User.statisticData.userId);
        List<LeaderboardPlayer> players =
        [
            .. rows.Select(row => new LeaderboardPlayer
            {
                PlayerName = row.god ? OwnName.Of(profile) : row.user_name, PlayerIcon = row.god ? profile.userImage : row.avatar,
                UserID = row.god ? id : row.user_id, Score = row.score + (row.god ? waiting : 0), God = row.god,
                HasBp = row.has_bp, SkillLevel = row.skill_level,
            }),
        ];
        int count = 0;
        foreach (var player in players.GroupBy(static player => player.PlayerName).Where(static same => same.Count() > 1).SelectMany(static same => same))
            player.DuplicateNameCount = ++count;
        return players;
    }

    /// <summary>Whether the board contains the player exactly once.</summary>
    public static bool IsSound(this EventPlayerModel[]? rows) => rows?.Count(static row => row is { god: true }) == 1 && rows.All(static row => row != null);

    /// <summary>
    /// Sorts the best to the top; crowns decide between equal scores. Equal players share a place, and the next lower one gets the next number.
    /// </summary>
    public static void CalcPositions(this List<LeaderboardPlayer> players)
    {
        LeaderboardPlayer[] ranked = [.. players.OrderByDescending(static player => player.Score).ThenByDescending(static player => player.Crowns)];
        players.Clear();
        players.AddRange(ranked);
        for (int i = 0; i < ranked.Length; i++)
        {
            ranked[i].Index = i;
            ranked[i].Position = i == 0 ? 0 : ranked[i - 1].Position + (IsEqual(ranked[i], ranked[i - 1]) ? 0 : 1);
        }
    }

    /// <summary>Puts the player first among those with equal points, or last on the board if they have none.</summary>
    public static void SortForUser(this List<LeaderboardPlayer> players, LeaderboardPlayer? user)
    {
        if (user == null || players.Count(player => player.Position == user.Position) < 2) return;
        int place = user.Score == 0 ? players.Count - 1 : players.FindIndex(player => player.Position == user.Position);
        players.Remove(user);
        players.Insert(place, user);
        for (int i = 0; i < players.Count; i++) players[i].Index = i;
    }

    static bool IsEqual(LeaderboardPlayer one, LeaderboardPlayer other) => one.Score == other.Score && one.Crowns == other.Crowns;
}
