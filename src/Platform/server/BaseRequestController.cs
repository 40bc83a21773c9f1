using core;
using engine;
using model.requests;

namespace server;

/// <summary>Sends the requests of one feature, one at a time. Other features do not wait for them.</summary>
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

    /// <summary>Fills in the parameters that all requests of this feature have in common, before they are sent.</summary>
    protected virtual void Complete(Request request) => request.dev = _requestController.Dev ? true : null;

    /// <summary>Adds the testers' offset of the clock, so that the servers use the same time as the game.</summary>
    protected void AddTestersTime(Request request)
    {
        if (!_requestController.Dev && !TestSwitches.Current.IsTestBuild) return;
        request.testers_key = ServerAddresses.Current?.TestersKey;
        if (int.TryParse(Engine.Current.Preferences.GetText("serverTimeOffset"), out int minutes)) request.offset = minutes * 60;
    }

    /// <summary>Whether to send a request now. By default, this only depends on the connection.</summary>
    protected virtual bool CanSend(Request request) => _requestController.CheckInternet();

    protected virtual void LogRequest(string text) => Log.Info($"[REQUEST] {text}");

    /// <summary>Sends a request and returns the data of the answer. Returns the default value without a connection or a valid answer.</summary>
    /// <param name="log">Text for the log; null for requests that are too frequent to be logged.</param>
    protected async Task<T?> Ask<T>(IAnsweredBy<T> request, string? log = null) => await AskForBody(request, log) is { } answer ? answer.data : default;

    /// <summary>Does the same, but returns the whole answer with its status; null if there is none.</summary>
    protected Task<ResponseBody<T>?> AskForBody<T>(IAnsweredBy<T> answered, string? log = null)
    {
        var request = (Request)answered;
        return Send(request, log, (url, parameters) => request.IsForm
            ? _requestController.DoMultipartRequestWithResponse<T>(_client, url, parameters, GetStataObject())
            : _requestController.DoRequestWithResponse<T>(_client, url, parameters, GetStataObject()));
    }

    /// <summary>Sends a report and returns whether the servers have accepted it.</summary>
    /// <param name="evenOffline">Whether to try it without a connection.</param>
    protected Task<bool> Tell(Request request, string? log = null, bool evenOffline = false) => Send(request, log, (url, parameters) =>
        _requestController.DoRequest(_client, url, parameters, GetStataObject()), evenOffline);

    /// <summary>Sends a report. Returns whether the servers have accepted it, or null without an answer.</summary>
    protected Task<bool?> Report(IAnsweredBy<string> report, string? log = null) => Send((Request)report, log, (url, parameters) =>
        _requestController.DoReport(_client, url, parameters, GetStataObject()));

    /// <summary>Sends a request after the earlier ones of this feature. Its parameters are read immediately.</summary>
    /// <param name="send">Receives the address and the parameters.</param>
    protected Task<T?> Send<T>(Request request, string? log, Func<string, OrderedDictionary<string, object?>, Task<T?>> send, bool evenOffline = false)
    {
        if (!evenOffline && !CanSend(request)) return Task.FromResult<T?>(default);
        Complete(request);
        var parameters = RequestParameters.Write(request);
        return _requestController.StartCustomTask(_taskQueue, () =>
        {
            if (log != null) LogRequest(log);
            return send(SERVER_URL + request.Path, parameters);
        });
    }
}
