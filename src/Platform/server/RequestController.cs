using System.Diagnostics;
using core;
using engine;
using model.config;
using model.requests;
using Newtonsoft.Json;

namespace server;

/// <summary>
/// The way of all requests to the servers, and their home: each module has its own. A request that fails, for whatever
/// reason, is answered by false or null.
/// </summary>
public sealed class RequestController : BaseController, IDisposable
{
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(7);

    readonly ServerController _serverController;
    readonly TaskQueue _taskQueue = new();

    public RequestController(ServerController serverController)
    {
        _serverController = serverController;
        EventsRequestController = new EventsRequestController(this);
        SyncRequestController = new SyncRequestController(this);
        ProfileRequestController = new ProfileRequestController(this);
        LocaleRequestController = new LocaleRequestController(this);
        SegmentationRequestController = new SegmentationRequestController(this);
        BattlePassRequestController = new BattlePassRequestController(this);
        ClansRequestController = new ClansRequestController(this);
    }

    /// <summary>The address of the game server, which keeps the players' states.</summary>
    public static string RequestAddress => $"{ServerAddresses.Current?.Game}/quillmere";

    /// <summary>The events server, which gets all requests that name no other.</summary>
    public static string ServerUrl => $"{ServerAddresses.Current?.Events}/quillmere/events";

    public EventsRequestController EventsRequestController { get; }
    public SyncRequestController SyncRequestController { get; }
    public ProfileRequestController ProfileRequestController { get; }
    public LocaleRequestController LocaleRequestController { get; }
    public SegmentationRequestController SegmentationRequestController { get; }
    public BattlePassRequestController BattlePassRequestController { get; }
    public ClansRequestController ClansRequestController { get; }

    /// <summary>The testers' questions to the servers; null in the players' own game.</summary>
    public QARequestController? QARequestController => TestSwitches.Current.IsTestBuild ? field ??= new QARequestController(this) : null;

    public Stopwatch Stopwatch { get; } = Stopwatch.StartNew();

    /// <summary>The servers are told that this is no released game.</summary>
    public bool Dev { get; } = !VersionOrigin.IsReleaseVersion();

    /// <summary>There are servers, and they could be reached when that was found out last.</summary>
    public bool CheckInternet() => ServerAddresses.Current != null && _serverController.CheckInternet();

    /// <summary>Runs the request when it is the module's turn.</summary>
    public Task<T> StartCustomTask<T>(TaskQueue taskQueue, Func<Task<T>> taskGenerator) => taskQueue.Enqueue(taskGenerator);

    public Task<T> StartTask<T>(Func<Task<T>> taskGenerator) => StartCustomTask(_taskQueue, taskGenerator);

    /// <summary>Whether the server took it.</summary>
    public Task<bool> DoRequest(HttpClient client, string url, OrderedDictionary<string, object?> parameters, RequestStataObject? stataObject) =>
        Send(client, url, RequestBody.CreateText(parameters), parameters, stataObject, static _ => Task.FromResult(true));

    public Task<string?> DoRequestWithStringResponse(
        HttpClient client, string url, OrderedDictionary<string, object?> parameters, RequestStataObject? stataObject) =>
        Send(client, url, RequestBody.CreateText(parameters), parameters, stataObject, static async answer => (string?)await answer.ReadAsStringAsync());

    public Task<byte[]?> DoRequestWithBinaryResponseAsync(
        HttpClient client, string url, OrderedDictionary<string, object?> parameters, RequestStataObject? stataObject) =>
        Send(client, url, RequestBody.CreateText(parameters), parameters, stataObject, static async answer => (byte[]?)await answer.ReadAsByteArrayAsync());

    public Task<ResponseBody<T>?> DoRequestWithResponse<T>(
        HttpClient client, string url, OrderedDictionary<string, object?> parameters, RequestStataObject? stataObject) =>
        DoRequestWithCustomResponse<ResponseBody<T>>(client, url, parameters, stataObject);

    /// <summary>Sends the parameters as a web form does.</summary>
    public Task<ResponseBody<T>?> DoMultipartRequestWithResponse<T>(
        HttpClient client, string url, OrderedDictionary<string, object?> parameters, RequestStataObject? stataObject) =>
        Send(client, url, RequestBody.CreateForm(parameters), parameters, stataObject, ReadRecord<ResponseBody<T>>);

    /// <summary>For answers without an envelope.</summary>
    public Task<T?> DoRequestWithCustomResponse<T>(
        HttpClient client, string url, OrderedDictionary<string, object?> parameters, RequestStataObject? stataObject) where T : class, new() =>
        Send(client, url, RequestBody.CreateText(parameters), parameters, stataObject, ReadRecord<T>);

    public void Dispose() => SyncRequestController.Dispose();

    static async Task<T?> ReadRecord<T>(HttpContent answer) where T : class, new() =>
        await answer.ReadAsStringAsync() is { Length: > 0 } text ? RecordJson.Read<T>(text) : null;

    async Task<T?> Send<T>(
        HttpClient client, string url, HttpContent body, OrderedDictionary<string, object?> parameters, RequestStataObject? stataObject,
        Func<HttpContent, Task<T?>> read)
    {
        var log = new RequestLog(stataObject ?? new RequestStataObject(), Stopwatch);
        string address = url.StartsWith("http", StringComparison.Ordinal) ? url : ServerUrl + url;
        log.Begin(address, RequestBody.BeautifyDictionary(parameters));
        try
        {
            return await ServerExchange.Run(async () =>
            {
                using var limit = new CancellationTokenSource(Patience);
                using var response = await client.PostAsync(address, body, limit.Token);
                log.End(response);
                return response.IsSuccessStatusCode ? await read(response.Content) : default;
            });
        }
        catch (JsonException failure)
        {
            Log.Warning($"[REQUEST] response error url: {address} {failure.Message}");
            log.Fail(failure);
        }
        catch (Exception failure)
        {
            Log.Warning($"[REQUEST] {url} {failure.Message}");
            log.Fail(failure);
        }
        return default;
    }
}
