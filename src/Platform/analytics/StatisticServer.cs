/*
 * Posts form-encoded events and purchases to the statistics server and turns its text answers into
 * results. SendPack, Send and Validate differ in the path and the body, and all go through
 * SendRequest, which returns null when no usable answer came. Callers need that distinction:
 * StatisticSender keeps events in its queue on null, but moves past a single event that was
 * refused. One HttpClient and one counter serve all calls, which may overlap.
 */
using System.Text;
using core;
using engine;
using Newtonsoft.Json;
using server;

namespace analytics;

/// <summary>The requests to the statistics server.</summary>
/// <param name="connection">Used for all requests.</param>
public sealed class StatisticServer(HttpMessageHandler connection) : IDisposable
{
    /// <summary>The answers are single words.</summary>
    const int LongestAnswer = 4096;

    const string Refusal = "arguments error", ValidatedKey = "validated";
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(5);

    /// <summary>
    /// PostAsync buffers the whole answer, so one longer than the limit raises an
    /// HttpRequestException instead of filling the memory.
    /// </summary>
    readonly HttpClient _client = new(connection) { MaxResponseContentBufferSize = LongestAnswer };
    int _sendCounter;

    /// <summary>Returns null if the server could not be reached, false if it refuses the events.</summary>
    public async Task<bool?> SendPack(IEnumerable<DataBaseResult> events, CancellationToken end) =>
        IsTaken(await SendRequest("spack", JsonConvert.SerializeObject(new
        {
            list = events.Select(one => $"qrytp={one.EventType}&{Count(one.EventPostData)}"),
        }), end));

    /// <inheritdoc cref="SendPack"/>
    public async Task<bool?> Send(string eventType, string eventData, CancellationToken end) =>
        IsTaken(await SendRequest(eventType, Count(eventData), end));

    /// <summary>Returns true if the store confirms the purchase.</summary>
    public async Task<bool> Validate(string purchase, CancellationToken end) => await SendRequest("validate", purchase, end) == ValidatedKey;

    public void Dispose() => _client.Dispose();

    /// <summary>
    /// Null stays null. A text that contains the refusal anywhere gives false, and any other text,
    /// even an empty one, counts as taken.
    /// </summary>
    static bool? IsTaken(string? answer) => answer == null ? null : !answer.Contains(Refusal, StringComparison.Ordinal);

    /// <summary>
    /// The first event gets send_count=1, and a pack of ten uses up ten numbers. An event that is
    /// sent again gets a new number. Interlocked keeps the numbers distinct when requests overlap.
    /// </summary>
    string Count(string eventData) => $"{eventData}&send_count={Interlocked.Increment(ref _sendCounter)}";

    async Task<string?> SendRequest(string path, string body, CancellationToken end)
    {
        // Without known addresses the result is the same as for an unreachable server, so queued
        // events wait.
        if (ServerAddresses.Current is not { } servers) return null;
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(end);
        // The limit covers both sending and reading the answer. With a Slowness of 2 it is 10
        // seconds; the caller's token can end the request sooner.
        limit.CancelAfter(Patience * ServerExchange.Slowness);
        try
        {
            string build = VersionOrigin.IsReleaseVersion() ? "android" : "test";
            using var content = new StringContent(body, Encoding.UTF8, "application/x-www-form-urlencoded");
            using var response = await _client.PostAsync($"{servers.Statistics}/{build}/{path}/", content, limit.Token);
            // An error status throws here, so the text of an error page is never taken for an
            // answer.
            return await response.EnsureSuccessStatusCode().Content.ReadAsStringAsync(limit.Token);
        }
        catch (Exception failure) when (failure.IsUnanswered())
        {
            Log.Info($"The statistics server did not answer: {failure.Message}");
            return null;
        }
    }
}
