using model.config;
using model.user;

namespace backend.events;

/// <summary>The simulated players of a session. They score at their own pace, and a few of them keep up with the player.</summary>
static class Board
{
    /// <summary>The shares of the player's score that the first opponents have at least, and how much more the most skilful have.</summary>
    static readonly double[] Pursuers = [0.87, 0.7, 0.45];
    const double MostAhead = 0.1;

    /// <param name="stage">In the battle, the player's next step.</param>
    public static IEnumerable<EventPlayerModel> GetOthers(LiveEvent live, Session session, long now, int stage)
    {
        var contest = live.Contest;
        long end = contest.Session > TimeSpan.Zero ? session.Begun + (long)contest.Session.TotalSeconds : live.End;
        // Tournaments are already in progress when a player joins.
        long begin = contest.Session > TimeSpan.Zero || contest.Most > 0 ? session.Begun : live.Start;
        for (int i = 0; i < contest.Others; i++)
        {
            var other = new Opponent($"{session.Id} {session.Begun}", i);
            int score = live.Type == ServerEventType.BattleRoyal
                ? GetStep(other, contest.Most, stage)
                : other.CountScore(begin, now, end, contest.PerLevel, contest.Points);
            if (i < Pursuers.Length && live.Type != ServerEventType.BattleRoyal)
                score = Math.Max(score, Follow(other, session.Score * Pursuers[i], contest.Points));
            yield return new EventPlayerModel
            {
                user_id = other.Id, user_name = other.Name, avatar = other.Avatar, score = contest.Most > 0 ? Math.Min(score, contest.Most) : score,
                group_id = session.Team,
            };
        }
    }

    /// <summary>Returns a score below the player's, so that it never costs the player a place.</summary>
    static int Follow(Opponent other, double score, int points)
    {
        int unit = Opponent.GetUnit(points);
        return (int)(score * (1 + MostAhead * other.Skill) / unit) * unit;
    }

    /// <summary>Returns 0 for players who have fallen before this step. Others fall at each step, and one in ten arrives.</summary>
    static int GetStep(Opponent other, int steps, int stage) => other.Skill > 0.9 * Math.Max(stage - 1, 0) / steps ? Math.Max(stage, 1) : 0;
}
