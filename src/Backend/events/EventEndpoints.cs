using backend.clans;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using model.config;
using model.requests;
using model.user;

namespace backend.events;

/// <summary>The server of competitive events. Only the player who started a session can change it.</summary>
sealed class EventEndpoints(Database database, ClanRegister clans, Testers testers, TimeProvider time)
{
    const string Path = "/quillmere/events/api/v8";
    const string OwnSession = "id = @0 AND event = @1 AND user = @2";

    /// <summary>Seconds after an event in which earlier points can still be sent.</summary>
    const long LongestDelay = 24 * 60 * 60;

    /// <summary>The code for a clan that cannot take part yet.</summary>
    const int NoActivity = 4;

    readonly Calendar _calendar = new();
    readonly ClanBoard _clans = new(database, clans, time);
    readonly LastReports _reports = new(database);

    public void Map(IEndpointRouteBuilder routes)
    {
        Ask<EventsRequest>(GetEvents);
        Ask<EventLeaderboardRequest>(GetLeaderboard);
        Ask<EventProfileRequest>(GetProfile);
        Do<StartEventRequest>(Start);
        Do<ResetEventRequest>(Reset);
        Do<CompleteEventRequest>(Complete);
        Do<AchieveRewardRequest>(AchieveReward);
        Do<EventProgressRequest>(AddProgress);
        Do<EventTimeRequest>(SetTimeOffset);

        void Ask<T>(Func<T, long, IResult> answer) where T : BaseEventRequest =>
            Answer.To<T>(routes, Path, request => answer(request, GetTime(request.user_id)));

        void Do<T>(Func<T, long, IResult> answer) where T : BaseEventRequest =>
            Answer.To<T>(routes, Path, database, request => answer(request, GetTime(request.user_id)));
    }

    /// <summary>Returns all active events, or the requested one.</summary>
    IResult GetEvents(EventsRequest request, long now) => Answer.Data(request,
        request.event_id == null ? [.. _calendar.GetLive(now, isInClan: !string.IsNullOrEmpty(request.clan_id))]
        : _calendar.Find(request.event_id, now) is { } live ? Describe(live, request.user_id)
        : []);

    /// <summary>An event without an end has no dates of its own, only those of the player's session.</summary>
    EventRequest[] Describe(LiveEvent live, string? user) =>
        live.End != LiveEvent.Never ? [live.Describe()] : [.. ReadSessions(live, user).Select(session => live.During(session).Describe())];

    List<Session> ReadSessions(LiveEvent live, string? user) =>
        database.Read($"SELECT {Session.Columns} FROM sessions WHERE event = @0 AND user = @1", Session.Read, live.Id, user);

    /// <summary>Starts or resumes a session. The battle restarts each time, and an event without an end restarts when its time is up.</summary>
    IResult Start(StartEventRequest request, long now)
    {
        if (request.user_id is not { Length: > 0 } user || _calendar.Find(request.event_id, now) is not { } live || now >= live.End)
            return Answer.Data(request, null, status: 1);
        if (live.IsForClans && !_clans.IsMember(user, request.clan_id)) return Answer.Data(request, null, status: 1);
        string id = Guid.NewGuid().ToString();
        // The id stays the same, because the player may still be in the battle on another computer.
        if (live.Type == ServerEventType.BattleRoyal)
            database.Change("UPDATE sessions SET begun = @2, score = 0, achieved = 0, rewarded = 0 WHERE event = @0 AND user = @1", live.Id, user, now);
        if (live.End == LiveEvent.Never)
            database.Change("DELETE FROM sessions WHERE event = @0 AND user = @1 AND (rewarded = 1 OR begun <= @2)",
                live.Id, user, now - (long)live.Contest.Session.TotalSeconds);
        if (live.IsForClans) LeavePoints(live, user, request.clan_id!);
        database.Change(
            """
            INSERT INTO sessions (id, event, user, team, name, avatar, has_bp, skill, begun) VALUES (@0, @1, @2, @3, @4, @5, @6, @7, @8)
            ON CONFLICT (event, user) DO UPDATE SET
                name = excluded.name, avatar = excluded.avatar, score = iif(@9 AND team <> excluded.team, 0, score), team = iif(@9, excluded.team, team)
            """,
            id, live.Id, user, live.IsForClans ? request.clan_id : id, Manners.ShowName(request.user_name),
            Manners.ShowCode(request.user_avatar), request.has_bp == true, Reach.LimitWins(request.skill_level ?? 0), now,
            live.IsForClans);
        var session = ReadSessions(live, user)[0];
        bool isIdle = live.Type == ServerEventType.InterClan && !_clans.IsActive(session.Team);
        return Answer.Data(request, session.Describe(live.During(session), user), isIdle ? NoActivity : 0);
    }

    /// <summary>Leaves the points of a player who has changed clans with the old one, which may already have reached a reward with them.</summary>
    void LeavePoints(LiveEvent live, string user, string newClan) => database.Change(
        """
        INSERT INTO sessions (id, event, user, team, name, avatar, has_bp, skill, begun, score)
        SELECT @3, event, @3, team, '', '', 0, 0, begun, score FROM sessions WHERE event = @0 AND user = @1 AND team <> @2 AND score > 0
        """, live.Id, user, newClan, Guid.NewGuid().ToString());

    /// <summary>Restarts the player's session with a score of 0 and other opponents.</summary>
    IResult Reset(ResetEventRequest request, long now) => Change("begun = @3, score = 0, rewarded = 0", request, now);

    IResult Complete(CompleteEventRequest request, long now) => Change("rewarded = 1", request);

    IResult AchieveReward(AchieveRewardRequest request, long now) =>
        Answer.Data(request, ChangeSession("achieved = achieved | @3", request, request.achieved_reward) ? "ok" : "unknown");

    /// <summary>
    /// Adds points from levels. A report that is sent again after a lost answer only counts once. Reports from players who were offline at the end of
    /// the event are accepted until the prize is taken.
    /// </summary>
    IResult AddProgress(EventProgressRequest request, long now)
    {
        if (request.progress < 0 || Find(request, now) is not var (live, session)) return Results.BadRequest();
        if (now >= live.End + LongestDelay || now >= live.End && session.IsRewarded) return Results.BadRequest();
        return _reports.Take(session.Id, request.report_id, () => ChangeSession($"score = min(score + @3, {Reach.MostPoints})", request, request.progress))
            ? Results.Ok() : Results.NotFound();
    }

    IResult GetProfile(EventProfileRequest request, long now) =>
        Find(request, now) is var (live, session) ? Answer.Data(request, session.Describe(live, session.User)) : Answer.Data(request, null, status: 1);

    /// <summary>Returns the board: the members of a clan, the clans, or the player and simulated opponents.</summary>
    IResult GetLeaderboard(EventLeaderboardRequest request, long now)
    {
        if (Find(request, now) is not var (live, session)) return Answer.Data(request, null, status: 1);
        if (request.interClan == true)
            return Answer.Data(request, _clans.GetRivals(live, session.Team, now).OrderByDescending(static clan => clan.score).ToArray());
        var players = database.Read($"SELECT {Session.Columns} FROM sessions WHERE event = @0 AND team = @1", Session.Read, live.Id, session.Team);
        return Answer.Data(request, players.Select(player => player.Describe(live, session.User))
            .Concat(
                live.IsForClans ? _clans.GetMembers(live, session.Team, players, now) : Board.GetOthers(live, session, now, request.stage ?? 0))
            .OrderByDescending(static row => row.score).ToArray());
    }

    /// <summary>Moves the clock for testers.</summary>
    IResult SetTimeOffset(EventTimeRequest request, long now)
    {
        if (!testers.Sent(request)) return Results.StatusCode(StatusCodes.Status403Forbidden);
        database.Change("INSERT OR REPLACE INTO time_offsets (user, seconds) VALUES (@0, @1)", request.user_id, request.offset ?? 0);
        return Results.Ok();
    }

    long GetTime(string? user) =>
        Math.Max(
            time.GetUtcNow().ToUnixTimeSeconds() + database.Read(
                "SELECT seconds FROM time_offsets WHERE user = @0", static row => row.GetInt64(0), user).FirstOrDefault(), 0);

    (LiveEvent Live, Session Session)? Find(BaseEventRequest request, long now)
    {
        if (_calendar.Find(request.event_id, now) is not { } live) return null;
        var found = database.Read(
            $"SELECT {Session.Columns} FROM sessions WHERE {OwnSession}", Session.Read, request.session_id, live.Id, request.user_id);
        return found is [var session] ? (live.During(session), session) : null;
    }

    IResult Change(string change, BaseEventRequest request, long value = 0) => ChangeSession(change, request, value) ? Results.Ok() : Results.NotFound();

    /// <param name="change">One of the SQL texts above, with @3 for the value.</param>
    bool ChangeSession(string change, BaseEventRequest request, long value) =>
        database.Change($"UPDATE sessions SET {change} WHERE {OwnSession}", request.session_id, request.event_id, request.user_id, value) > 0;
}
