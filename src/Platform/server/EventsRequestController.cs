using core;
using engine;
using model.requests;
using model.user;

namespace server;

/// <summary>Competitive events on the server. Without a connection, methods return null or false.</summary>
public sealed class EventsRequestController(RequestController requestController) : BaseRequestController(requestController)
{
    /// <summary>Sent as the level of every player: the game itself checks who may join an event.</summary>
    const int HighestLevel = 9999;

    readonly CustomDebug.Logger _logger = CustomDebug.RegisterLogger("server_events_logger");

    protected override int SERVER_VERSION => 8;
    protected override RequestModuleType ModuleType => RequestModuleType.Events;
    protected override string SERVER_URL => $"{RequestController.ServerUrl}/api/v{SERVER_VERSION}";

    static UserData User => SystemController.User;
    static string? ClanId => User.clansData?.ServerName;

    /// <summary>Joins a live event. Returns the player's own row, with the answer's status as its parameter.</summary>
    public async Task<EventPlayerModel?> StartEvent(string eventId)
    {
        var request = new StartEventRequest
        {
            event_id = eventId, user_avatar = User.userProfile.userImage ?? "", user_name = OwnName.Of(User.userProfile), clan_id = ClanId,
        };
        if (await AskForBody(request, $"start event {eventId}") is not { data: { } row } answer) return null;
        row.additional_param = answer.status;
        _logger.LogInfo($"started event with event id: {eventId} session id: {row.session_id}");
        return row;
    }

    /// <summary>Sent even without a connection.</summary>
    /// <param name="score">-1 for none, like the target.</param>
    public Task CompleteEvent(string eventId, string sessionId, int score, int targetScore) => Tell(
        new CompleteEventRequest
        {
            event_id = eventId, session_id = sessionId, score = score == -1 ? null : score, target_score = targetScore == -1 ? null : targetScore,
        }, $"complete event {eventId}", evenOffline: true);

    /// <summary>Gets the events that the servers run now.</summary>
    public async Task<EventRequest[]?> GetEventsAsync()
    {
        var events = await Ask(new EventsRequest { clan_id = ClanId }, "get events");
        foreach (var live in events ?? []) _logger.LogInfo($"get event: {live.event_type}");
        return events;
    }

    public Task<EventRequest[]?> GetEventAsync(string eventId, string sessionId) =>
        Ask(new EventsRequest { event_id = eventId, session_id = sessionId }, $"get event: {eventId}");

    /// <param name="stage">The player's next step, in events with steps.</param>
    public async Task<EventPlayerModel[]?> GetEventLeaderboard(string eventId, string sessionId, int? stage = null)
    {
        var rows = await Ask(new EventLeaderboardRequest { event_id = eventId, session_id = sessionId, stage = stage }, $"get leaderboard: {eventId}");
        foreach (var row in rows ?? []) row.user_id ??= row.god ? User.statisticData.userId : Guid.NewGuid().ToString();
        return rows;
    }

    /// <summary>Gets the members of the player's clan.</summary>
    public async Task<EventPlayerModel[]?> GetClanEventLeaderboard(string eventId, string sessionId) => User.clansData == null ? null
        : await Ask(new EventLeaderboardRequest { event_id = eventId, session_id = sessionId, clan_id = ClanId }, $"get clan leaderboard: {eventId}");

    /// <summary>Gets a row for each clan.</summary>
    public async Task<EventPlayerModel[]?> GetEventInterLeaderboard(string eventId, string sessionId) => User.clansData == null ? null
        : await Ask(new EventLeaderboardRequest { event_id = eventId, session_id = sessionId, clan_id = ClanId, interClan = true },
            $"get inter leaderboard: {eventId}");

    /// <summary>Moves the clock of the events for a tester. Sent even without a connection.</summary>
    public async Task SetTimeOffset(long seconds)
    {
        var request = new EventTimeRequest { offset = (int)seconds, testers_key = ServerAddresses.Current?.TestersKey };
        if (!await Tell(request, evenOffline: true)) Log.Warning("time offset error");
    }

    /// <summary>Gets the player's own row.</summary>
    public Task<EventPlayerModel?> GetEventProfile(string eventId, string sessionId) =>
        Ask(new EventProfileRequest { event_id = eventId, session_id = sessionId }, $"get event profile: {eventId}");

    /// <summary>
    /// Whether the servers know that the player has joined the event. Otherwise they are others than before, or have lost their data. Null without an
    /// answer, or if the event has not begun yet.
    /// </summary>
    public async Task<bool?> KnowsSession(string eventId, string sessionId) => await GetEventAsync(eventId, sessionId) is [_]
        && await AskForBody(new EventProfileRequest { event_id = eventId, session_id = sessionId }, $"check session of event: {eventId}") is { } answer
            ? answer.data != null
            : null;

    /// <param name="progress">The points that the player has won.</param>
    /// <param name="reportId">Stays the same when the report is sent again after a lost answer, so that it only counts once.</param>
    public Task<bool> EventProgress(string eventId, string sessionId, int progress, string? reportId = null) => Tell(
        new EventProgressRequest { event_id = eventId, session_id = sessionId, progress = progress, report_id = reportId },
        $"event progress change: {eventId}---{sessionId} - {progress}");

    /// <inheritdoc cref="EventProgress"/>
    public Task<bool> InterEventProgress(string eventId, string sessionId, int progress, string clanId, string? reportId = null) => Tell(
        new EventProgressRequest { event_id = eventId, session_id = sessionId, progress = progress, clan_id = clanId, report_id = reportId },
        $"inter event progress change: {eventId}---{sessionId} - {progress}");

    /// <summary>Starts another session with a score of 0.</summary>
    public Task<bool> ResetEvent(string eventId, string sessionId) =>
        Tell(new ResetEventRequest { event_id = eventId, session_id = sessionId }, $"event reset: {eventId}");

    /// <summary>Reports that the player has taken the rewards of these stages.</summary>
    public async Task<bool> AchieveReward(string eventId, string sessionId, int maskNumber) => await Ask(
        new AchieveRewardRequest { event_id = eventId, session_id = sessionId, achieved_reward = maskNumber },
        $"achieve reward mask number {maskNumber} for event {eventId}") == "ok";

    protected override void LogRequest(string text) => _logger.LogInfo(text);

    protected override void Complete(Request request)
    {
        base.Complete(request);
        var own = (BaseEventRequest)request;
        own.app_version = User.version;
        // Questions about a single event do not depend on the player.
        if (own is EventsRequest { event_id: not null }) return;
        own.user_id = User.statisticData.userId;
        own.level = HighestLevel;
        own.ccode = User.userProfile.CountryCode ?? "";
        if (SystemModel.ServerEventsOptions.NeedTestBots) own.user_segment = User.MaxCompletedMatch3Level;
    }
}
