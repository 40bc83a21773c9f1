using engine;
using model.config;
using model.user;

namespace server;

/// <summary>Testers keep states of players on the game server, under names, and take them onto other computers.</summary>
public sealed class QARequestController(RequestController requestController) : BaseRequestController(requestController)
{
    protected override int SERVER_VERSION => 0;
    protected override RequestModuleType ModuleType => RequestModuleType.None;
    protected override string SERVER_URL => RequestController.RequestAddress;

    /// <summary>Keeps the player's state as it is now.</summary>
    public Task<bool> SendState(string name) => Change("/save-dev", "save state", ("name", name), ("state", RecordJson.Write(SystemController.User)));

    public async Task<StateResponseModel?> GetStates()
    {
        if (!_requestController.CheckInternet()) return null;
        Log.Info("get state");
        return await _requestController.StartCustomTask(_taskQueue, () =>
            _requestController.DoRequestWithCustomResponse<StateResponseModel>(_client, SERVER_URL + "/get-dev", GetPostParams(), null));
    }

    /// <summary>The stored state of a player, as text; null when there is none.</summary>
    public async Task<string?> GetState(string id)
    {
        if (!_requestController.CheckInternet()) return null;
        Log.Info("get state");
        return await Ask("/get-dev", ("id", id));
    }

    /// <param name="id">Without one, nothing is removed.</param>
    public async Task<bool> RemoveState(string id) => id != "" && await Change("/remove-dev", "remove state", ("id", id));

    async Task<bool> Change(string path, string log, params (string, string)[] values)
    {
        if (!_requestController.CheckInternet()) return false;
        Log.Info(log);
        return await Ask(path, values) == "ok";
    }

    Task<string?> Ask(string path, params (string Name, string Value)[] values)
    {
        var parameters = GetPostParams();
        foreach (var (name, value) in values) parameters.Add(name, value);
        return _requestController.StartCustomTask(_taskQueue, () =>
            _requestController.DoRequestWithStringResponse(_client, SERVER_URL + path, parameters, null));
    }

    static OrderedDictionary<string, object?> GetPostParams() => new()
    {
        ["dev"] = "true", ["appversion"] = SystemController.User.version, ["testers_key"] = ServerAddresses.Current?.TestersKey,
    };
}
