/*
 * Fetches the player's battle pass from the segmentation server, sharing one running task among
 * callers. That task polls until there is a connection, then sends a single request through the
 * base class, which calls Complete before it reads the parameters.
 */
using content;
using engine.tasks;
using model.requests;

namespace server;

/// <summary>Asks which battle pass the player gets.</summary>
public sealed class BattlePassRequestController(RequestController requestController) : BaseRequestController(requestController)
{
    const float SecondsBetweenChecks = 10;

    /// <summary>
    /// Reused only while it runs. Once it has ended, even with null, the next call asks again.
    /// </summary>
    Task<BattlePassServerResponse?>? _asking;

    protected override int SERVER_VERSION => 1;
    protected override RequestModuleType ModuleType => RequestModuleType.BattlePass;
    protected override string SERVER_URL => $"{ServerAddresses.Current?.Segmentation}/quillmere/segmentation/api/v{SERVER_VERSION}";

    /// <summary>Waits for a connection, however long it takes. Repeated calls return the same task.</summary>
    public Task<BattlePassServerResponse?> TryToGetCurrentFromServer() => _asking is { IsCompleted: false } ? _asking : _asking = GetCurrent();

    protected override void Complete(Request request)
    {
        base.Complete(request);
        AddTestersTime(request);
        // The cast throws for other kinds of requests, so those sent here must derive from
        // SegmentRequest.
        var own = (SegmentRequest)request;
        own.app_version = SystemController.User.version;
        own.soft_version = SoftUpdateController.GetSoftUpdateVersion();
    }

    async Task<BattlePassServerResponse?> GetCurrent()
    {
        while (!await SystemController.ServerController.CheckInternetAsync()) await Wait.Seconds(SecondsBetweenChecks);
        // Ask checks the connection again; if it was lost since the loop, the result is null and
        // the waiting does not resume.
        return await Ask(new BattlePassSegmentRequest
        {
            user_id = SystemController.User.statisticData.userId, user_segment_int = SystemController.ABTestController?.GetUserGroup(),
        }, "get battle pass server response");
    }
}
