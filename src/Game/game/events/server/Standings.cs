using model.user;

namespace game.events.server;

/// <summary>Who stands where on a board.</summary>
public static class Standings
{
    /// <summary>Brings the best to the top. Equal scores share a place, and the next lower one has the next number.</summary>
    public static void CalcPositions(this List<LeaderboardPlayer> players)
    {
        LeaderboardPlayer[] ranked = [.. players.OrderByDescending(static player => player.Score)];
        players.Clear();
        players.AddRange(ranked);
        for (int i = 0; i < ranked.Length; i++)
        {
            ranked[i].Index = i;
            ranked[i].Position = i == 0 ? 0 : ranked[i - 1].Position + (ranked[i].Score == ranked[i - 1].Score ? 0 : 1);
        }
    }

    /// <summary>Lets the player go first among those with as many points; with none at all he stands at the end.</summary>
    public static void SortForUser(this List<LeaderboardPlayer> players, LeaderboardPlayer? user)
    {
        if (user == null || players.Count(player => player.Position == user.Position) < 2) return;
        int place = user.Score == 0 ? players.Count - 1 : players.FindIndex(player => player.Position == user.Position);
        players.Remove(user);
        players.Insert(place, user);
        for (int i = 0; i < players.Count; i++) players[i].Index = i;
    }
}
