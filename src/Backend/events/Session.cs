/*
 * Carries one row of the sessions table from the database to the client: the queries in
 * EventEndpoints select Columns, Read builds the record, and Describe turns it into a board row
 * that shows the real user and session ids only to their owner.
 */
using Microsoft.Data.Sqlite;
using model.user;

namespace backend.events;

/// <summary>A player in an event.</summary>
sealed record Session(
    string Id, string User, string Team, string Name, string Avatar, bool HasBp, int Skill, long Begun, int Score, int Achieved, bool IsRewarded)
{
    /// <summary>
    /// Read takes these columns by position, so a change of order or number here needs the same
    /// change there.
    /// </summary>
    public const string Columns = "id, user, team, name, avatar, has_bp, skill, begun, score, achieved, rewarded";

    /// <summary>
    /// None of the columns may be NULL.
    /// </summary>
    public static Session Read(SqliteDataReader row) => new(
        row.GetString(0), row.GetString(1), row.GetString(2), row.GetString(3), row.GetString(4), row.GetBoolean(5), row.GetInt32(6),
        row.GetInt64(7), row.GetInt32(8), row.GetInt32(9), row.GetBoolean(10));

    /// <param name="asker">The player who sent the request, whose own row is marked.</param>
    public EventPlayerModel Describe(LiveEvent live, string asker) => new()
    {
        user_id = User == asker ? User : HiddenId.Of(User), user_name = Name, avatar = Avatar, has_bp = HasBp, skill_level = Skill, god = User == asker,
        session_id = User == asker ? Id : null, group_id = Team, score = Score, achieved_reward = Achieved, rewarded = IsRewarded,
        bot_complexity = 1, session_duration = (int)live.Contest.Session.TotalMilliseconds, start_time = live.Start, end_time = live.End,
    };
}
