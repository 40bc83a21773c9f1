using core;

namespace server;

/// <summary>Files that the content server provides for everyone.</summary>
public static class ContentServer
{
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(4);

    static readonly HttpClient Client = new() { Timeout = Patience, MaxResponseContentBufferSize = ServerExchange.LongestAnswer };

    /// <summary>Without a content server, everything came with the game.</summary>
    public static bool IsThere => ServerAddresses.Current is { OffersContent: true };

    /// <summary>The folder of the game's files. Unreleased games have their own.</summary>
    public static string Folder => VersionOrigin.IsReleaseVersion() ? "/projects/quillmere" : "/projects/quillmere-test";

    /// <returns>Null if the file does not exist.</returns>
    /// <exception cref="HttpRequestException">The server cannot be reached, or the connection was lost.</exception>
    /// <exception cref="OperationCanceledException">The request takes too long.</exception>
    public static Task<byte[]?> Fetch(string path) => ServerExchange.Run(async () =>
    {
        using var response = await Client.GetAsync(ServerAddresses.Current!.Content + path);
        return response.IsSuccessStatusCode ? await response.Content.ReadAsByteArrayAsync() : null;
    });
}
