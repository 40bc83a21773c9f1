using backend.clans;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using model.config;

namespace backend.events;

/// <summary>The events that players contest. A session belongs to the player who began it: nobody else changes it.</summary>
sealed class EventEndpoints(Database database, ClanRegister clans, Testers testers, TimeProvider time)
{
    const string Path = "/quillmere/events/api/v8";
    const string OwnSession = "id = @0 AND event = @1 AND user = @2";

    /// <summary>Seconds after an event in which what was won in time may still be told.</summary>
    const long LongestDelay = 24 * 60 * 60;

    /// <summary>What the game is told when its player's clan cannot take part yet.</summary>
    const int NoActivity = 4;

    readonly Calendar _calendar = new();
    readonly ClanBoard _clans = new(database, clans, time);
    readonly LastReports _reports = new(database);

    public void Map(IEndpointRouteBuilder routes)
    {
        Ask("/get", GetEvents);
        Ask("/get-leaderboard", GetLeaderboard);
        Ask("/profile/get", GetProfile);
        Do("/start", Start);
        Do("/reset", Reset);
        Do("/complete", Complete);
        Do("/achieve-reward", AchieveReward);
        Do("/profile/set-progress", AddProgress);
        Do("/profile/set-time-offset", SetTimeOffset);

        void Ask(string path, Func<Parameters, long, IResult> answer) =>
            Answer.To(routes, Path + path, parameters => answer(parameters, GetTime(parameters["user_id"])));

        void Do(string path, Func<Parameters, long, IResult> answer) =>
            Answer.To(routes, Path + path, database, parameters => answer(parameters, GetTime(parameters["user_id"])));
    }

    /// <summary>All live events, or the one that is asked for.</summary>
    IResult GetEvents(Parameters parameters, long now) => parameters.Has("event_id")
        ? Answer.Data(_calendar.Find(parameters["event_id"], now) is { } live ? [live.Describe()] : Array.Empty<object>())
        : Answer.Data(_calendar.GetLive(now, isInClan: parameters["clan_id"] != "").ToArray());

    /// <summary>A player who has joined before goes on. The battle begins anew each time, and so does what has no end once its time is up.</summary>
    IResult Start(Parameters parameters, long now)
    {
        string user = parameters["user_id"];
        if (user == "" || _calendar.Find(parameters["event_id"], now) is not { } live || now >= live.End) return Answer.Data(null, status: 1);
        if (live.IsForClans && !_clans.IsMember(user, parameters["clan_id"])) return Answer.Data(null, status: 1);
        string id = Guid.NewGuid().ToString();
        if (live.Type == ServerEventType.BattleRoyal) database.Change("DELETE FROM sessions WHERE event = @0 AND user = @1", live.Id, user);
        if (live.End == LiveEvent.Never)
            database.Change("DELETE FROM sessions WHERE event = @0 AND user = @1 AND (rewarded = 1 OR begun <= @2)",
                live.Id, user, now - (long)live.Contest.Session.TotalSeconds);
        database.Change(
            """
            INSERT INTO sessions (id, event, user, team, name, avatar, has_bp, skill, begun) VALUES (@0, @1, @2, @3, @4, @5, @6, @7, @8)
            ON CONFLICT (event, user) DO UPDATE SET
                name = excluded.name, avatar = excluded.avatar, score = iif(@9 AND team <> excluded.team, 0, score), team = iif(@9, excluded.team, team)
            """,
            id, live.Id, user, live.IsForClans ? parameters["clan_id"] : id, Manners.ShowName(parameters["user_name"]),
            Manners.ShowCode(parameters["user_avatar"]), parameters["has_bp"] == "True", Reach.LimitWins(parameters.GetNumber<int>("skill_level")), now,
            live.IsForClans);
        var session = database.Read($"SELECT {Session.Columns} FROM sessions WHERE event = @0 AND user = @1", Session.Read, live.Id, user)[0];
        bool isIdle = live.Type == ServerEventType.InterClan && !_clans.IsActive(session.Team);
        return Answer.Data(session.Describe(live.During(session), user), isIdle ? NoActivity : 0);
    }

    /// <summary>Lets the player begin anew, from nothing and against others.</summary>
    IResult Reset(Parameters parameters, long now) => Change("begun = @3, score = 0, rewarded = 0", parameters, now);

    IResult Complete(Parameters parameters, long now) => Change("rewarded = 1", parameters);

    IResult AchieveReward(Parameters parameters, long now) =>
        Answer.Data(ChangeSession("achieved = achieved | @3", parameters, parameters.GetNumber<int>("achieved_reward")) ? "ok" : "unknown");

    /// <summary>
    /// What levels have brought. A report that comes twice, because the answer to the first was lost, counts once; one from a player who
    /// was offline when the event ended still counts, until the prize is taken.
    /// </summary>
    IResult AddProgress(Parameters parameters, long now)
    {
        int progress = parameters.GetNumber<int>("progress");
        if (progress < 0 || Find(parameters, now) is not var (live, session)) return Results.BadRequest();
        if (now >= live.End + LongestDelay || now >= live.End && session.IsRewarded) return Results.BadRequest();
        return _reports.Take(session.Id, parameters["report_id"], () => ChangeSession($"score = min(score + @3, {Reach.MostPoints})", parameters, progress))
            ? Results.Ok() : Results.NotFound();
    }

    IResult GetProfile(Parameters parameters, long now) =>
        Find(parameters, now) is var (live, session) ? Answer.Data(session.Describe(live, session.User)) : Answer.Data(null, status: 1);

    /// <summary>Those who play together: a clan, the clans, or the player and those who are made up.</summary>
    IResult GetLeaderboard(Parameters parameters, long now)
    {
        if (Find(parameters, now) is not var (live, session)) return Answer.Data(null, status: 1);
        if (parameters["inter-clan"] == "true")
            return Answer.Data(_clans.GetRivals(live, session.Team, now).OrderByDescending(static clan => clan.score).ToArray());
        var players = database.Read($"SELECT {Session.Columns} FROM sessions WHERE event = @0 AND team = @1", Session.Read, live.Id, session.Team);
        return Answer.Data(players.Select(player => player.Describe(live, session.User))
            .Concat(
                live.IsForClans ? _clans.GetMembers(live, session.Team, players, now) : Board.GetOthers(live, session, now, parameters.GetNumber<int>("stage")))
            .OrderByDescending(static row => row.score).ToArray());
    }

    /// <summary>Testers look into the future.</summary>
    IResult SetTimeOffset(Parameters parameters, long now)
    {
        if (!testers.Ask(parameters)) return Results.StatusCode(StatusCodes.Status403Forbidden);
        database.Change("INSERT OR REPLACE INTO time_offsets (user, seconds) VALUES (@0, @1)", parameters["user_id"], parameters.GetNumber<int>("offset"));
        return Results.Ok();
    }

    long GetTime(string user) =>
        Math.Max(
            time.GetUtcNow().ToUnixTimeSeconds() + database.Read(
                "SELECT seconds FROM time_offsets WHERE user = @0", static row => row.GetInt64(0), user).FirstOrDefault(), 0);

    (LiveEvent Live, Session Session)? Find(Parameters parameters, long now)
    {
        if (_calendar.Find(parameters["event_id"], now) is not { } live) return null;
        var found = database.Read(
            $"SELECT {Session.Columns} FROM sessions WHERE {OwnSession}", Session.Read, parameters["session_id"], live.Id, parameters["user_id"]);
        return found is [var session] ? (live.During(session), session) : null;
    }

    IResult Change(string change, Parameters parameters, long value = 0) => ChangeSession(change, parameters, value) ? Results.Ok() : Results.NotFound();

    /// <param name="change">One of the texts above, with @3 for the value.</param>
    bool ChangeSession(string change, Parameters parameters, long value) =>
        database.Change($"UPDATE sessions SET {change} WHERE {OwnSession}", parameters["session_id"], parameters["event_id"], parameters["user_id"], value) > 0;
}
