using core;
using engine;

namespace server;

/// <summary>What one feature says to the servers, one request at a time. Other features do not wait for it.</summary>
public abstract class BaseRequestController(RequestController requestController) : BaseController
{
    protected readonly RequestController _requestController = requestController;
    protected readonly TaskQueue _taskQueue = new();
    protected readonly UnansweredReports _unanswered = new();

    protected HttpClient _client => field ??= new HttpClient(new HttpClientRetryHandler(new SocketsHttpHandler()))
    {
        MaxResponseContentBufferSize = ServerExchange.LongestAnswer,
    };

    /// <summary>The address that the paths of the requests follow.</summary>
    protected abstract string SERVER_URL { get; }

    protected abstract int SERVER_VERSION { get; }
    protected abstract RequestModuleType ModuleType { get; }

    protected RequestStataObject GetStataObject() => new()
    {
        ModuleType = ModuleType,
        RequestType = RequestType.HttpClient,
        Version = SERVER_VERSION,
        TimeoutTime = (int)_client.Timeout.TotalSeconds,
        URL = new Uri(SERVER_URL).Host,
    };

    /// <summary>Testers move the clock of their game, and the servers that are told of it go along.</summary>
    protected void AddTestersTime(OrderedDictionary<string, object?> parameters)
    {
        if (!_requestController.Dev && !TestSwitches.Current.IsTestBuild) return;
        parameters.Add("testers_key", ServerAddresses.Current?.TestersKey);
        if (int.TryParse(Engine.Current.Preferences.GetText("serverTimeOffset"), out int minutes)) parameters.Add("offset", minutes * 60L);
    }

    /// <summary>The answer's data. What is sent is settled now, though the request may have to wait for its turn.</summary>
    protected async Task<T?> Ask<T>(string path, OrderedDictionary<string, object?> parameters) =>
        await AskForBody<T>(path, parameters) is { } answer ? answer.data : default;

    protected Task<ResponseBody<T>?> AskForBody<T>(string path, OrderedDictionary<string, object?> parameters) =>
        _requestController.StartCustomTask(_taskQueue, () =>
            _requestController.DoRequestWithResponse<T>(_client, SERVER_URL + path, parameters, GetStataObject()));
}
