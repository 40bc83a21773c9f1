/*
 * Creates the request controllers of the modules and carries out the HTTP posts for them. The
 * public Do methods differ only in how they encode the parameters and read the answer; they all
 * end in the private Send, which applies the time limit, logs the outcome and turns exceptions
 * into a default result. They do not queue anything themselves: callers who need an order wrap
 * their work in StartTask or StartCustomTask.
 */
using System.Diagnostics;
using System.Net;
using core;
using engine;
using model.config;
using model.requests;
using Newtonsoft.Json;

namespace server;

/// <summary>
/// Sends all requests to the servers, and provides the request controllers of all modules. A failed request returns false or null, whatever the
/// reason.
/// </summary>
public sealed class RequestController : BaseController, IDisposable
{
    /// <summary>
    /// Multiplied by ServerExchange.Slowness before use, so it is the limit only at a factor of 1.
    /// </summary>
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(7);

    readonly ServerController _serverController;
    /// <summary>
    /// Shared by the callers of StartTask; work given to StartCustomTask waits in the queue passed
    /// in instead.
    /// </summary>
    readonly TaskQueue _taskQueue = new();

    /// <summary>
    /// The controllers receive this object while the properties assigned further down are still
    /// null, so their constructors must not use one another through it.
    /// </summary>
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

    /// <summary>The address of the events server, which is the default for requests.</summary>
    public static string ServerUrl => $"{ServerAddresses.Current?.Events}/quillmere/events";

    public EventsRequestController EventsRequestController { get; }
    public SyncRequestController SyncRequestController { get; }
    public ProfileRequestController ProfileRequestController { get; }
    public LocaleRequestController LocaleRequestController { get; }
    public SegmentationRequestController SegmentationRequestController { get; }
    public BattlePassRequestController BattlePassRequestController { get; }
    public ClansRequestController ClansRequestController { get; }

    /// <summary>Requests for testers; null in released games.</summary>
    public QARequestController? QARequestController => TestSwitches.Current.IsTestBuild ? field ??= new QARequestController(this) : null;

    /// <summary>
    /// The common clock for request durations. RequestLog stores a reading at the start and
    /// subtracts it at the end, so resetting or stopping it would distort the requests under way.
    /// </summary>
    public Stopwatch Stopwatch { get; } = Stopwatch.StartNew();

    /// <summary>Whether to tell the servers that this is not a released game.</summary>
    public bool Dev { get; } = !VersionOrigin.IsReleaseVersion();

    /// <summary>Whether there are servers that could be reached at the last check.</summary>
    public bool CheckInternet() => ServerAddresses.Current != null && _serverController.CheckInternet();

    /// <summary>Runs the request after earlier ones of the same module.</summary>
    public Task<T> StartCustomTask<T>(TaskQueue taskQueue, Func<Task<T>> taskGenerator) => taskQueue.Enqueue(taskGenerator);

    public Task<T> StartTask<T>(Func<Task<T>> taskGenerator) => StartCustomTask(_taskQueue, taskGenerator);

    /// <summary>Returns whether the server accepted it.</summary>
    public Task<bool> DoRequest(HttpClient client, string url, OrderedDictionary<string, object?> parameters, RequestStataObject? stataObject) =>
        Send(client, url, RequestBody.CreateText(parameters), parameters, stataObject, static _ => Task.FromResult(true));

    /// <summary>Returns whether the server has accepted a report, or null without an answer.</summary>
    public Task<bool?> DoReport(HttpClient client, string url, OrderedDictionary<string, object?> parameters, RequestStataObject? stataObject) =>
        Send<bool?>(client, url, RequestBody.CreateText(parameters), parameters, stataObject,
            static async answer => await ReadRecord<ResponseBody<string>>(answer) is { } body ? body.data == "ok" : null, refusal: false);

    /// <summary>
    /// An empty answer is read as an empty string, which keeps it distinct from the null of a
    /// failure.
    /// </summary>
    public Task<string?> DoRequestWithStringResponse(
        HttpClient client, string url, OrderedDictionary<string, object?> parameters, RequestStataObject? stataObject) =>
        Send(client, url, RequestBody.CreateText(parameters), parameters, stataObject, static async answer => (string?)await answer.ReadAsStringAsync());

    public Task<byte[]?> DoRequestWithBinaryResponseAsync(
        HttpClient client, string url, OrderedDictionary<string, object?> parameters, RequestStataObject? stataObject) =>
        Send(client, url, RequestBody.CreateText(parameters), parameters, stataObject, static async answer => (byte[]?)await answer.ReadAsByteArrayAsync());

    public Task<ResponseBody<T>?> DoRequestWithResponse<T>(
        HttpClient client, string url, OrderedDictionary<string, object?> parameters, RequestStataObject? stataObject) =>
        DoRequestWithCustomResponse<ResponseBody<T>>(client, url, parameters, stataObject);

    /// <summary>Sends the parameters as a web form.</summary>
    public Task<ResponseBody<T>?> DoMultipartRequestWithResponse<T>(
        HttpClient client, string url, OrderedDictionary<string, object?> parameters, RequestStataObject? stataObject) =>
        Send(client, url, RequestBody.CreateForm(parameters), parameters, stataObject, ReadRecord<ResponseBody<T>>);

    /// <summary>Used for answers without the usual envelope.</summary>
    public Task<T?> DoRequestWithCustomResponse<T>(
        HttpClient client, string url, OrderedDictionary<string, object?> parameters, RequestStataObject? stataObject) where T : class, new() =>
        Send(client, url, RequestBody.CreateText(parameters), parameters, stataObject, ReadRecord<T>);

    public void Dispose() => SyncRequestController.Dispose();

    /// <summary>
    /// An empty body gives null without parsing. Malformed JSON throws, and Send catches that, so
    /// callers see null in both cases.
    /// </summary>
    static async Task<T?> ReadRecord<T>(HttpContent answer) where T : class, new() =>
        await answer.ReadAsStringAsync() is { Length: > 0 } text ? RecordJson.Read<T>(text) : null;

    /// <summary>
    /// The result for a conflict status (409) is refusal; other error statuses and exceptions give
    /// the default of T. DoReport relies on this: with T as bool? and refusal false, a 409 gives
    /// false, but a 500 or a timeout gives null, so its caller can tell a refusal from a missing
    /// answer.
    /// </summary>
    async Task<T?> Send<T>(
        HttpClient client, string url, HttpContent body, OrderedDictionary<string, object?> parameters, RequestStataObject? stataObject,
        Func<HttpContent, Task<T?>> read, T? refusal = default)
    {
        var log = new RequestLog(stataObject ?? new RequestStataObject(), Stopwatch);
        // Modules with a server of their own pass a complete address. Anything else is appended to
        // ServerUrl as it stands, so it needs its own leading slash.
        string address = url.StartsWith("http", StringComparison.Ordinal) ? url : ServerUrl + url;
        // The log gets the parameters as plain text even when the body is sent as a web form.
        log.Begin(address, RequestBody.BeautifyDictionary(parameters));
        try
        {
            // The await must stay inside the try block; returning the task itself would let its
            // failures bypass the handlers below.
            return await ServerExchange.Run(async () =>
            {
                // Created inside the callback, so time that passes before ServerExchange.Run
                // invokes it does not count. PostAsync returns only after buffering the whole
                // answer, so the limit covers the download too.
                using var limit = new CancellationTokenSource(Patience * ServerExchange.Slowness);
                using var response = await client.PostAsync(address, body, limit.Token);
                // Logged before the body is read. A successful answer with unreadable JSON
                // therefore reports two events, first a success and then the error from the
                // handler below.
                log.End(response);
                if (response.IsSuccessStatusCode) return await read(response.Content);
                return response.StatusCode == HttpStatusCode.Conflict ? refusal : default;
            });
        }
        catch (JsonException failure)
        {
            Log.Warning($"[REQUEST] response error url: {address} {failure.Message}");
            log.Fail(failure);
        }
        catch (Exception failure)
        {
            // Timeouts arrive here as well, since an expired limit makes PostAsync throw a
            // cancellation exception.
            Log.Warning($"[REQUEST] {url} {failure.Message}");
            log.Fail(failure);
        }
        return default;
    }
}
