using core;

namespace server;

/// <summary>Files that the content server lays out for everybody.</summary>
public static class ContentServer
{
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(4);

    static HttpClient Client => field ??= new HttpClient { Timeout = Patience, MaxResponseContentBufferSize = ServerExchange.LongestAnswer };

    /// <summary>Without one, everything has come with the game.</summary>
    public static bool IsThere => ServerAddresses.Current is { OffersContent: true };

    /// <summary>Where it keeps the game's files. Games that are not released have their own.</summary>
    public static string Folder => VersionOrigin.IsReleaseVersion() ? "/projects/quillmere" : "/projects/quillmere-test";

    /// <returns>Null when it has no such file.</returns>
    /// <exception cref="HttpRequestException">It cannot be reached, or has broken off.</exception>
    /// <exception cref="OperationCanceledException">It takes too long.</exception>
    public static Task<byte[]?> Fetch(string path) => ServerExchange.Run(async () =>
    {
        using var response = await Client.GetAsync(ServerAddresses.Current!.Content + path);
        return response.IsSuccessStatusCode ? await response.Content.ReadAsByteArrayAsync() : null;
    });
}
