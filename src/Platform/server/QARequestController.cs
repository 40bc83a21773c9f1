using model.config;
using model.requests;
using model.user;

namespace server;

/// <summary>Stores and loads states of players by name on the game server, so that testers can use them on other computers.</summary>
public sealed class QARequestController(RequestController requestController) : BaseRequestController(requestController)
{
    protected override int SERVER_VERSION => 0;
    protected override RequestModuleType ModuleType => RequestModuleType.None;
    protected override string SERVER_URL => RequestController.RequestAddress;

    /// <summary>Stores the player's current state.</summary>
    public Task<bool> SendState(string name) =>
        Change(new SaveTestStateRequest { name = name, state = StoredState.HideAccounts(RecordJson.Write(SystemController.User)) }, "save state");

    public Task<StateResponseModel?> GetStates() => Send(new TestStatesRequest(), "get state", (url, parameters) =>
        _requestController.DoRequestWithCustomResponse<StateResponseModel>(_client, url, parameters, null));

    /// <summary>Gets the stored state of a player as text, or null if there is none.</summary>
    public Task<string?> GetState(string id) => AskForText(new TestStatesRequest { id = id }, "get state");

    /// <param name="id">Empty to remove nothing.</param>
    public async Task<bool> RemoveState(string id) => id != "" && await Change(new RemoveTestStateRequest { id = id }, "remove state");

    protected override void Complete(Request request)
    {
        request.dev = true;
        request.testers_key = ServerAddresses.Current?.TestersKey;
        ((TestStateRequest)request).appversion = SystemController.User.version;
    }

    async Task<bool> Change(Request request, string log) => await AskForText(request, log) == "ok";

    Task<string?> AskForText(Request request, string log) => Send(request, log, (url, parameters) =>
        _requestController.DoRequestWithStringResponse(_client, url, parameters, null));
}
