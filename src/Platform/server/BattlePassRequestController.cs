using content;
using engine;
using engine.tasks;

namespace server;

/// <summary>Which battle pass is the player's.</summary>
public sealed class BattlePassRequestController(RequestController requestController) : BaseRequestController(requestController)
{
    const float SecondsBetweenChecks = 10;

    Task<BattlePassServerResponse?>? _asking;

    protected override int SERVER_VERSION => 1;
    protected override RequestModuleType ModuleType => RequestModuleType.BattlePass;
    protected override string SERVER_URL => $"{ServerAddresses.Current?.Segmentation}/quillmere/segmentation/api/v{SERVER_VERSION}";

    /// <summary>Waits for a connection, however long it takes. Whoever asks meanwhile gets the same answer.</summary>
    public Task<BattlePassServerResponse?> TryToGetCurrentFromServer() => _asking is { IsCompleted: false } ? _asking : _asking = GetCurrent();

    async Task<BattlePassServerResponse?> GetCurrent()
    {
        while (!await SystemController.ServerController.CheckInternetAsync()) await Wait.Seconds(SecondsBetweenChecks);
        if (!_requestController.CheckInternet()) return null;
        Log.Info("get battle pass server response");
        var user = SystemController.User;
        var parameters = new OrderedDictionary<string, object?>
        {
            ["app_version"] = user.version, ["soft_version"] = SoftUpdateController.GetSoftUpdateVersion(),
            ["user_id"] = user.statisticData.userId, ["user_segment_int"] = SystemController.ABTestController?.GetUserGroup(),
        };
        if (_requestController.Dev) parameters.Add("dev", "true");
        AddTestersTime(parameters);
        return await Ask<BattlePassServerResponse>("/get-bp-segment", parameters);
    }
}

public sealed class BattlePassServerResponse
{
    /// <summary>0 when there is one.</summary>
    public int Status;

    public string id = "";

    /// <summary>Seconds.</summary>
    public long time_until_end;
}
