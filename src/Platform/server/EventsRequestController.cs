using core;
using engine;
using model.user;

namespace server;

/// <summary>The events that players contest on the server: which are live, joining them, their boards, progress and prizes.</summary>
public sealed class EventsRequestController(RequestController requestController) : BaseRequestController(requestController)
{
    readonly CustomDebug.Logger _logger = CustomDebug.RegisterLogger("server_events_logger");

    protected override int SERVER_VERSION => 8;
    protected override RequestModuleType ModuleType => RequestModuleType.Events;
    protected override string SERVER_URL => $"{RequestController.ServerUrl}/api/v{SERVER_VERSION}";

    static UserData User => SystemController.User;

    /// <summary>Joins a live event. The row is the player's own, with the answer's status as its parameter.</summary>
    public async Task<EventPlayerModel?> StartEvent(string eventId)
    {
        if (!_requestController.CheckInternet()) return null;
        _logger.LogInfo($"start event {eventId}");
        var parameters = GetPostParams();
        parameters.Add("event_id", eventId);
        parameters.Add("user_avatar", User.userProfile.userImage);
        parameters.Add("user_name", OwnName.Of(User.userProfile));
        AddClan(parameters);
        if (await AskForBody<EventPlayerModel>("/start", parameters) is not { data: { } row } answer) return null;
        row.additional_param = answer.status;
        _logger.LogInfo($"started event with event id: {eventId} session id: {row.session_id}");
        return row;
    }

    /// <summary>Sent whether or not there is a connection.</summary>
    /// <param name="score">-1 for none, like the target.</param>
    public Task CompleteEvent(string eventId, string sessionId, int score, int targetScore)
    {
        _logger.LogInfo($"complete event {eventId}");
        var parameters = GetPostParams(eventId, sessionId);
        if (score != -1) parameters.Add("score", score);
        if (targetScore != -1) parameters.Add("target_score", targetScore);
        return Send("/complete", parameters);
    }

    /// <summary>The events that the servers run now; null when they cannot be reached.</summary>
    public async Task<EventRequest[]?> GetEventsAsync()
    {
        if (!_requestController.CheckInternet()) return null;
        _logger.LogInfo("get events");
        var parameters = GetPostParams();
        AddClan(parameters);
        var events = await Ask<EventRequest[]>("/get", parameters);
        foreach (var live in events ?? []) _logger.LogInfo($"get event: {live.event_type}");
        return events;
    }

    public async Task<EventRequest[]?> GetEventAsync(string eventId, string sessionId)
    {
        if (!_requestController.CheckInternet()) return null;
        _logger.LogInfo($"get event: {eventId}");
        var parameters = new OrderedDictionary<string, object?> { ["event_id"] = eventId, ["session_id"] = sessionId, ["app_version"] = User.version };
        if (_requestController.Dev) parameters.Add("dev", "true");
        return await Ask<EventRequest[]>("/get", parameters);
    }

    /// <param name="additionalParams">What one kind of event tells beyond the others.</param>
    public async Task<EventPlayerModel[]?> GetEventLeaderboard(string eventId, string sessionId, OrderedDictionary<string, object?>? additionalParams = null)
    {
        if (!_requestController.CheckInternet()) return null;
        _logger.LogInfo($"get leaderboard: {eventId}");
        var parameters = GetPostParams(eventId, sessionId);
        foreach (var (name, value) in additionalParams ?? []) parameters.Add(name, value);
        var rows = await Ask<EventPlayerModel[]>("/get-leaderboard", parameters);
        foreach (var row in rows ?? []) row.user_id ??= row.god ? User.statisticData.userId : Guid.NewGuid().ToString();
        return rows;
    }

    /// <summary>The members of the player's clan.</summary>
    public async Task<EventPlayerModel[]?> GetClanEventLeaderboard(string eventId, string sessionId)
    {
        if (!_requestController.CheckInternet() || User.clansData == null) return null;
        _logger.LogInfo($"get clan leaderboard: {eventId}");
        var parameters = GetPostParams(eventId, sessionId);
        AddClan(parameters);
        return await Ask<EventPlayerModel[]>("/get-leaderboard", parameters);
    }

    /// <summary>A row for each clan.</summary>
    public async Task<EventPlayerModel[]?> GetEventInterLeaderboard(string eventId, string sessionId)
    {
        if (!_requestController.CheckInternet() || User.clansData == null) return null;
        _logger.LogInfo($"get inter leaderboard: {eventId}");
        var parameters = GetPostParams(eventId, sessionId);
        parameters.Add("inter-clan", "true");
        AddClan(parameters);
        return await Ask<EventPlayerModel[]>("/get-leaderboard", parameters);
    }

    /// <summary>Testers move the time of the events.</summary>
    public async Task SetTimeOffset(long seconds)
    {
        var parameters = GetPostParams();
        parameters.Add("offset", (int)seconds);
        parameters.Add("testers_key", ServerAddresses.Current?.TestersKey);
        if (!await Send("/profile/set-time-offset", parameters)) Log.Warning("time offset error");
    }

    /// <summary>The player's own row.</summary>
    public async Task<EventPlayerModel?> GetEventProfile(string eventId, string sessionId)
    {
        if (!_requestController.CheckInternet()) return null;
        _logger.LogInfo($"get event profile: {eventId}");
        return await Ask<EventPlayerModel>("/profile/get", GetPostParams(eventId, sessionId));
    }

    /// <param name="progress">What the player has gained.</param>
    /// <param name="reportId">The same when it is sent again, because nobody knows whether it arrived: it then counts once.</param>
    public Task<bool> EventProgress(string eventId, string sessionId, int progress, string? reportId = null) =>
        SendProgress(eventId, sessionId, progress, null, reportId);

    /// <inheritdoc cref="EventProgress"/>
    public Task<bool> InterEventProgress(string eventId, string sessionId, int progress, string clanId, string? reportId = null) =>
        SendProgress(eventId, sessionId, progress, clanId, reportId);

    /// <summary>Another session begins, from nothing.</summary>
    public async Task<bool> ResetEvent(string eventId, string sessionId)
    {
        if (!_requestController.CheckInternet()) return false;
        _logger.LogInfo($"event reset: {eventId}");
        return await Send("/reset", GetPostParams(eventId, sessionId));
    }

    /// <summary>The player has taken the rewards of these stages.</summary>
    public async Task<bool> AchieveReward(string eventId, string sessionId, int maskNumber)
    {
        if (!_requestController.CheckInternet()) return false;
        _logger.LogInfo($"achieve reward mask number {maskNumber} for event {eventId}");
        var parameters = GetPostParams(eventId, sessionId);
        parameters.Add("achieved_reward", maskNumber);
        return await Ask<string>("/achieve-reward", parameters) == "ok";
    }

    OrderedDictionary<string, object?> GetPostParams()
    {
        var parameters = new OrderedDictionary<string, object?>
        {
            ["user_id"] = User.statisticData.userId, ["level"] = 9999, ["app_version"] = User.version, ["ccode"] = User.userProfile.CountryCode,
        };
        if (SystemModel.ServerEventsOptions.NeedTestBots) parameters.Add("user_segment", User.MaxCompletedMatch3Level);
        if (_requestController.Dev) parameters.Add("dev", "true");
        return parameters;
    }

    OrderedDictionary<string, object?> GetPostParams(string eventId, string sessionId)
    {
        var parameters = GetPostParams();
        parameters.Add("event_id", eventId);
        parameters.Add("session_id", sessionId);
        return parameters;
    }

    static void AddClan(OrderedDictionary<string, object?> parameters)
    {
        if (User.clansData is { } clan) parameters.Add("clan_id", clan.ServerName);
    }

    async Task<bool> SendProgress(string eventId, string sessionId, int progress, string? clanId, string? reportId)
    {
        if (!_requestController.CheckInternet()) return false;
        _logger.LogInfo($"event progress change: {eventId}---{sessionId} - {progress}");
        var parameters = GetPostParams();
        parameters.Add("event_id", eventId);
        parameters.Add("progress", progress);
        parameters.Add("session_id", sessionId);
        if (clanId != null) parameters.Add("clan_id", clanId);
        if (reportId != null) parameters.Add("report_id", reportId);
        return await Send("/profile/set-progress", parameters);
    }

    Task<bool> Send(string path, OrderedDictionary<string, object?> parameters) => _requestController.StartCustomTask(_taskQueue, () =>
        _requestController.DoRequest(_client, SERVER_URL + path, parameters, GetStataObject()));
}
