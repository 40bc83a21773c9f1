using System.Globalization;
using core;
using model.config;
using model.user;

namespace server;

/// <summary>What the competition beyond the last level says to the events server. Its requests wait for no other event.</summary>
public sealed class LevelCapRequestsController(RequestController requestController, CustomDebug.Logger logger) : BaseRequestController(requestController)
{
    protected override int SERVER_VERSION => 8;
    protected override RequestModuleType ModuleType => RequestModuleType.Levelcap;
    protected override string SERVER_URL => $"{RequestController.ServerUrl}/api/v{SERVER_VERSION}";

    static UserData User => SystemController.User;

    /// <summary>Begins a run, or joins the one that is going on.</summary>
    public Task<EventPlayerModel?> StartLevelCapAsync()
    {
        var parameters = GetPostParams();
        parameters.Add("user_avatar", User.userProfile.userImage);
        parameters.Add("user_name", OwnName.Of(User.userProfile));
        parameters.Add("has_bp", User.userProfile.HasUserFrame(UserFrameReason.BattlePass));
        parameters.Add("skill_level", User.newEvents.SkillLevel);
        return AskIfOnline<EventPlayerModel>("/start", parameters);
    }

    /// <summary>The run is over and its prize taken.</summary>
    public Task<bool> CompleteEventAsync() => Send("/complete", GetSessionParams());

    /// <param name="progress">The crowns that the server does not know yet.</param>
    /// <param name="known">The player's row as the server has told it. What is added to it twice, because the first answer was lost, counts once.</param>
    public Task<bool> SetProgressAsync(int progress, EventPlayerModel known)
    {
        var parameters = GetPostParams();
        parameters.Add("progress", progress);
        parameters.Add("report_id", string.Create(CultureInfo.InvariantCulture, $"{known.start_time} {known.score}"));
        parameters.Add("session_id", User.levelCapData.sessionId);
        return Send("/profile/set-progress", parameters);
    }

    public Task<EventPlayerModel[]?> GetEventLeaderboardAsync() => AskIfOnline<EventPlayerModel[]>("/get-leaderboard", GetSessionParams());

    /// <summary>The player's own row. An answer without one means that the server knows no such run; none at all, that it was not reached.</summary>
    public async Task<ResponseBody<EventPlayerModel>?> GetEventProfileAsync() =>
        _requestController.CheckInternet() ? await AskForBody<EventPlayerModel>("/profile/get", GetSessionParams()) : null;

    OrderedDictionary<string, object?> GetPostParams()
    {
        var parameters = new OrderedDictionary<string, object?>
        {
            ["user_id"] = User.statisticData.userId, ["event_id"] = SystemModel.LevelCapModel.EventId, ["appversion"] = User.version,
        };
        if (SystemModel.ServerEventsOptions.NeedTestBots) parameters.Add("user_segment", User.MaxCompletedMatch3Level);
        if (_requestController.Dev) parameters.Add("dev", "true");
        return parameters;
    }

    OrderedDictionary<string, object?> GetSessionParams()
    {
        var parameters = GetPostParams();
        parameters.Add("session_id", User.levelCapData.sessionId);
        return parameters;
    }

    async Task<T?> AskIfOnline<T>(string path, OrderedDictionary<string, object?> parameters) where T : class
    {
        if (!_requestController.CheckInternet()) return null;
        var answer = await Ask<T>(path, parameters);
        logger.LogInfo($"{path}: {(answer == null ? "no answer" : "answered")}");
        return answer;
    }

    async Task<bool> Send(string path, OrderedDictionary<string, object?> parameters)
    {
        if (!_requestController.CheckInternet()) return false;
        bool isTaken = await _requestController.StartCustomTask(_taskQueue, () =>
            _requestController.DoRequest(_client, SERVER_URL + path, parameters, GetStataObject()));
        logger.LogInfo($"{path}: {(isTaken ? "taken" : "not taken")}");
        return isTaken;
    }
}
