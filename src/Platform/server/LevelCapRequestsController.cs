using System.Globalization;
using core;
using model.config;
using model.requests;
using model.user;

namespace server;

/// <summary>The competition after the last level, on the events server. Its requests do not wait for those of other events.</summary>
public sealed class LevelCapRequestsController(RequestController requestController, CustomDebug.Logger logger) : BaseRequestController(requestController)
{
    protected override int SERVER_VERSION => 8;
    protected override RequestModuleType ModuleType => RequestModuleType.Levelcap;
    protected override string SERVER_URL => $"{RequestController.ServerUrl}/api/v{SERVER_VERSION}";

    static UserData User => SystemController.User;

    /// <summary>Starts a run, or joins the one in progress.</summary>
    public Task<EventPlayerModel?> StartLevelCapAsync() => Ask(new StartEventRequest
    {
        user_avatar = User.userProfile.userImage ?? "", user_name = OwnName.Of(User.userProfile),
        has_bp = User.userProfile.HasUserFrame(UserFrameReason.BattlePass), skill_level = User.newEvents.SkillLevel,
    }, "start");

    /// <summary>Gets the dates of the player's latest run; null if they have had none, or without an answer.</summary>
    public async Task<EventRequest?> LevelCapDataAsync() => (await Ask(new EventsRequest()))?.FirstOrDefault();

    /// <summary>Reports that the run is over and the prize was taken.</summary>
    public Task<bool> CompleteEventAsync() => Tell(new CompleteEventRequest { session_id = User.levelCapData.sessionId }, "complete");

    /// <param name="progress">Crowns that the server does not know yet.</param>
    /// <param name="known">The player's row from the server. It identifies the report, so that one that is sent again after a lost answer only counts
    /// once.</param>
    public Task<bool> SetProgressAsync(int progress, EventPlayerModel known) => Tell(new EventProgressRequest
    {
        session_id = User.levelCapData.sessionId, progress = progress,
        report_id = string.Create(CultureInfo.InvariantCulture, $"{known.start_time} {known.score}"),
    }, $"progress {progress}");

    public Task<EventPlayerModel[]?> GetEventLeaderboardAsync() =>
        Ask(new EventLeaderboardRequest { session_id = User.levelCapData.sessionId }, "get leaderboard");

    /// <summary>
    /// Gets the player's own row. An answer without one means that the server does not know the run; null, that it could not be reached.
    /// </summary>
    public Task<ResponseBody<EventPlayerModel>?> GetEventProfileAsync() =>
        AskForBody(new EventProfileRequest { session_id = User.levelCapData.sessionId }, "get profile");

    protected override void LogRequest(string text) => logger.LogInfo(text);

    protected override void Complete(Request request)
    {
        base.Complete(request);
        var own = (BaseEventRequest)request;
        own.user_id = User.statisticData.userId;
        own.event_id = SystemModel.LevelCapModel.EventId;
        own.appversion = User.version;
        if (SystemModel.ServerEventsOptions.NeedTestBots) own.user_segment = User.MaxCompletedMatch3Level;
    }
}
