namespace server;

/// <summary>Tells the makers at once what must not be lost.</summary>
public sealed class StatisticRequestController(RequestController requestController) : BaseRequestController(requestController)
{
    protected override int SERVER_VERSION => 0;
    protected override RequestModuleType ModuleType => RequestModuleType.None;
    protected override string SERVER_URL => $"{ServerAddresses.Current?.Statistics}/{(_requestController.Dev ? "test" : "android")}";

    /// <summary>The player wants to be forgotten. Where there are no servers, nobody knows of him.</summary>
    public async Task<bool> SendDeletedUser() => ServerAddresses.Current == null || await Send("deleted_user");

    /// <summary>What the player has written to the makers.</summary>
    /// <param name="type">report or feedback.</param>
    public Task<bool> SendMessage(string type, string message) => Send(type, ("message", message));

    async Task<bool> Send(string type, params (string Name, string Value)[] values)
    {
        if (!_requestController.CheckInternet()) return false;
        var parameters = new OrderedDictionary<string, object?> { ["user_id"] = SystemController.User.statisticData.userId, ["appversion"] = SystemController.User.version };
        foreach (var (name, value) in values) parameters.Add(name, value);
        return await _requestController.StartCustomTask(_taskQueue, () =>
            _requestController.DoRequestWithStringResponse(_client, $"{SERVER_URL}/{type}", parameters, null)) is { } answer && !answer.Contains("arguments error", StringComparison.Ordinal);
    }
}
