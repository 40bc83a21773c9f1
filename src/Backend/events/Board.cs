using model.config;
using model.user;

namespace backend.events;

/// <summary>The players made up for a session. Their scores follow from the time alone.</summary>
static class Board
{
    /// <param name="stage">In the battle, the step that the player stands before.</param>
    public static IEnumerable<EventPlayerModel> GetOthers(LiveEvent live, Session session, long now, int stage)
    {
        var contest = live.Contest;
        long end = contest.Session > TimeSpan.Zero ? session.Begun + (long)contest.Session.TotalSeconds : live.End;
        // Tournaments are under way before a player joins.
        long begin = contest.Session > TimeSpan.Zero || contest.Most > 0 ? session.Begun : live.Start;
        for (int i = 0; i < contest.Others; i++)
        {
            var other = new Opponent($"{session.Id} {session.Begun}", i);
            int score = live.Type == ServerEventType.BattleRoyal
                ? GetStep(other, contest.Most, stage)
                : other.CountScore(begin, now, end, contest.PerLevel, contest.Points);
            yield return new EventPlayerModel
            {
                user_id = other.Id, user_name = other.Name, avatar = other.Avatar, score = contest.Most > 0 ? Math.Min(score, contest.Most) : score,
                group_id = session.Team,
            };
        }
    }

    /// <summary>0 for those who fell before: at each step it is others' turn, and one in ten arrives.</summary>
    static int GetStep(Opponent other, int steps, int stage) => other.Skill > 0.9 * Math.Max(stage - 1, 0) / steps ? Math.Max(stage, 1) : 0;
}
