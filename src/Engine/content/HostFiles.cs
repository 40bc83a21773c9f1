using System.IO.Hashing;
using System.Net;
using System.Net.Http.Headers;
using System.Text.RegularExpressions;

namespace engine.content;

/// <summary>Downloads files from a content host. Interrupted downloads are continued.</summary>
sealed partial class HostFiles(string address)
{
    /// <summary>Extension of incomplete files.</summary>
    public const string PartEnding = ".part";

    /// <summary>How long to wait for data before the connection counts as lost.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    /// <summary>Maximum bytes of a list. That of all packs is much smaller.</summary>
    const int LongestList = 16 << 20;

    static readonly HttpClient Client = new() { Timeout = Timeout.InfiniteTimeSpan, MaxResponseContentBufferSize = LongestList };

    /// <summary>Whether the path stays within the folder of its group.</summary>
    public static bool IsPlain(string path) => PlainPath().IsMatch(path);

    /// <exception cref="IOException">The file cannot be downloaded.</exception>
    public async Task<byte[]> Read(string path)
    {
        using var limit = new CancellationTokenSource(Patience);
        try
        {
            return await Client.GetByteArrayAsync($"{address}/{path}", limit.Token);
        }
        catch (Exception failure) when (failure.IsUnanswered())
        {
            throw new IOException($"The content host does not send {path}: {failure.Message}", failure);
        }
    }

    /// <param name="file">The expected size and hash.</param>
    /// <param name="target">Where to put the file once it is complete and correct.</param>
    /// <param name="count">Receives the number of downloaded bytes, including those of earlier attempts.</param>
    public async Task Fetch(FileEntry file, string target, Action<long> count, CancellationToken cancel)
    {
        string part = target + PartEnding;
        Directory.CreateDirectory(Path.GetDirectoryName(target)!);
        await using (var to = new FileStream(part, FileMode.OpenOrCreate, FileAccess.Write, FileShare.None))
            if (to.Length < file.Size) await Continue(file, to, count, cancel);
        if (await GetHash(part, cancel) != file.Hash)
        {
            File.Delete(part);
            throw new IOException($"{file.Path} arrived damaged");
        }
        File.Move(part, target, overwrite: true);
    }

    async Task Continue(FileEntry file, FileStream to, Action<long> count, CancellationToken cancel)
    {
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(cancel);
        limit.CancelAfter(Patience);
        using var request = new HttpRequestMessage(HttpMethod.Get, $"{address}/{file.Path}");
        if (to.Length > 0) request.Headers.Range = new RangeHeaderValue(to.Length, null);
        using var response = await Client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, limit.Token);
        response.EnsureSuccessStatusCode();
        if (response.StatusCode != HttpStatusCode.PartialContent) to.SetLength(0);
        count(to.Seek(0, SeekOrigin.End));
        await using var from = await response.Content.ReadAsStreamAsync(limit.Token);
        byte[] buffer = new byte[1 << 18];
        for (int read; to.Length < file.Size && (read = await from.ReadAsync(buffer, limit.Token)) > 0; count(read))
        {
            await to.WriteAsync(buffer.AsMemory(0, read), cancel);
            limit.CancelAfter(Patience);
        }
    }

    static async Task<ulong> GetHash(string path, CancellationToken cancel)
    {
        var hash = new XxHash3();
        await using var file = File.OpenRead(path);
        await hash.AppendAsync(file, cancel);
        return hash.GetCurrentHashAsUInt64();
    }

    [GeneratedRegex(@"^\w+/\w[\w.]*\z")]
    private static partial Regex PlainPath();
}
