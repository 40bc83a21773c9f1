using System.Globalization;
using core;
using engine;

namespace server;

/// <summary>Asks the servers for their time, which also shows whether they can be reached.</summary>
sealed class TimeChecker
{
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(4);

    /// <summary>Maximum length: the answer is a number or an error message.</summary>
    const int LongestAnswer = 4096;

    HttpClient Client => field ??= new HttpClient { Timeout = Patience * ServerExchange.Slowness, MaxResponseContentBufferSize = LongestAnswer };

    static string Path => VersionOrigin.IsReleaseVersion()
        ? "/projects/quillmere/timeChecker.php"
        : "/projects/quillmere-test/softupdates/timeChecker.php";

    /// <returns>Whether they answered, and their time in Unix milliseconds if available.</returns>
    public Task<(bool IsOnline, long? Time)> Ask(ServerAddresses servers) => ServerExchange.Run(async () =>
    {
        try
        {
            using var response = await Client.GetAsync(servers.Content + Path);
            string text = await response.Content.ReadAsStringAsync();
            if (response.IsSuccessStatusCode) return (true, long.TryParse(text, CultureInfo.InvariantCulture, out long time) ? time : null);
            Log.Warning($"check internet: {(int)response.StatusCode} {text}");
        }
        catch (OperationCanceledException)
        {
            Log.Warning("check internet: the request timed out.");
        }
        catch (Exception failure)
        {
            Log.Warning($"check internet error: {failure.Message}");
        }
        return (false, (long?)null);
    });
}
