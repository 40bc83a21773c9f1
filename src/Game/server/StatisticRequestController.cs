namespace server;

/// <summary>Letters to the makers, which must not be lost: the player learns whether they have arrived.</summary>
public sealed class StatisticRequestController(RequestController requestController) : BaseRequestController(requestController)
{
    protected override int SERVER_VERSION => 0;
    protected override RequestModuleType ModuleType => RequestModuleType.None;
    protected override string SERVER_URL => $"{ServerAddresses.Current?.Statistics}/{(_requestController.Dev ? "test" : "android")}";

    /// <summary>What the player has written to the makers.</summary>
    /// <param name="type">report or feedback.</param>
    public async Task<bool> SendMessage(string type, string message)
    {
        if (!_requestController.CheckInternet()) return false;
        var parameters = new OrderedDictionary<string, object?>
        {
            ["user_id"] = SystemController.User.statisticData.userId, ["appversion"] = SystemController.User.version, ["message"] = message,
        };
        string? answer = await _requestController.StartCustomTask(_taskQueue, () =>
            _requestController.DoRequestWithStringResponse(_client, $"{SERVER_URL}/{type}", parameters, null));
        return answer != null && !answer.Contains("arguments error", StringComparison.Ordinal);
    }
}
