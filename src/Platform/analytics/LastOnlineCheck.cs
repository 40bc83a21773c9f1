using System.Globalization;
using engine;
using model.requests;
using server;

namespace analytics;

/// <summary>Asks the statistics server whether the player's events arrive. Used by play tests, which are worthless without them.</summary>
public sealed class LastOnlineCheck : IDisposable
{
    const int LongestAnswer = 4096;

    static readonly TimeSpan Recent = TimeSpan.FromMinutes(5), Patience = TimeSpan.FromSeconds(5);

    readonly HttpClient _client = new(new SocketsHttpHandler { Proxy = new TestersProxy() })
    {
        MaxResponseContentBufferSize = LongestAnswer, Timeout = Patience * ServerExchange.Slowness,
    };

    /// <summary>Returns whether the server has a recent event of the player. Returns false if it cannot be reached or gives no valid answer.</summary>
    public async Task<bool> Ask(string userId)
    {
        if (ServerAddresses.Current is not { } servers) return false;
        string? answer = await ServerExchange.Run(() => Send(servers.Statistics + LastOnline.Path, userId));
        if (answer is null or LastOnline.NoRecord) return false;
        if (!DateTime.TryParse(answer, CultureInfo.InvariantCulture, out var lastOnline))
        {
            Log.Warning($"The statistics server answers '{answer}' instead of a time");
            return false;
        }
        var silence = DateTime.UtcNow + LastOnline.Zone - lastOnline;
        Log.Info($"Minutes since the last event on the statistics server: {silence.TotalMinutes:0.0}");
        return silence < Recent;
    }

    public void Dispose() => _client.Dispose();

    async Task<string?> Send(string url, string userId)
    {
        try
        {
            using var form = new FormUrlEncodedContent([new("Content-Type", "application/x-www-form-urlencoded"), new("user_id", userId)]);
            using var response = await _client.PostAsync(url, form);
            Log.Info($"RunCheckConnectionLogic response status: {response.StatusCode}");
            return response.IsSuccessStatusCode ? await response.Content.ReadAsStringAsync() : null;
        }
        catch (Exception failure) when (failure.IsUnanswered())
        {
            Log.Info($"The statistics server did not answer: {failure.Message}");
            return null;
        }
    }
}
