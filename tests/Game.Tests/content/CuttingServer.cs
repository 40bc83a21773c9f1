using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Text.RegularExpressions;

namespace tests.content;

/// <summary>A content server that interrupts answers at a given position.</summary>
sealed partial class CuttingServer : IDisposable
{
    readonly TcpListener _listener = new(IPAddress.Loopback, 0);

    public CuttingServer()
    {
        _listener.Start();
        _ = Task.Run(Listen);
    }

    public string Address => $"http://{_listener.LocalEndpoint}";

    public ConcurrentDictionary<string, byte[]> Files { get; } = [];

    /// <summary>Bytes of an answer, including its header, after which the connection is closed.</summary>
    public int CutAfter { get; set; } = int.MaxValue;

    /// <summary>The requested files, with the first requested byte.</summary>
    public ConcurrentQueue<(string Path, int From)> Requests { get; } = [];

    public void Dispose() => _listener.Dispose();

    async Task Listen()
    {
        try
        {
            // The game may open connections without using them, which must not block others.
            while (true) _ = Answer(await _listener.AcceptSocketAsync());
        }
        catch (Exception failure) when (failure is SocketException or ObjectDisposedException)
        {
            // The test has ended.
        }
    }

    async Task Answer(Socket connection)
    {
        using var client = connection;
        byte[] answer = CreateAnswer(await ReadRequest(client));
        await client.SendAsync(answer.AsMemory(0, Math.Min(CutAfter, answer.Length)));
        client.Shutdown(SocketShutdown.Send);
        // Closing a connection before everything has been read discards data that was already sent.
        while (await client.ReceiveAsync(new byte[4096]) > 0) continue;
    }

    static async Task<string> ReadRequest(Socket client)
    {
        var request = new StringBuilder();
        byte[] buffer = new byte[4096];
        while (true)
        {
            int read = await client.ReceiveAsync(buffer);
            request.Append(Encoding.Latin1.GetString(buffer, 0, read));
            string text = request.ToString();
            int head = text.IndexOf("\r\n\r\n", StringComparison.Ordinal);
            var length = BodyLength().Match(text);
            if (read == 0 || head >= 0 && text.Length >= head + 4 + (length.Success ? int.Parse(length.Groups[1].Value) : 0)) return text;
        }
    }

    byte[] CreateAnswer(string request)
    {
        string path = request.Split(' ').ElementAtOrDefault(1) ?? "";
        int from = FirstByte().Match(request) is { Success: true } range ? int.Parse(range.Groups[1].Value) : 0;
        Requests.Enqueue((path, from));
        if (!Files.TryGetValue(path, out byte[]? file)) return "HTTP/1.1 404 Not Found\r\nContent-Length: 0\r\nConnection: close\r\n\r\n"u8.ToArray();
        string status = from > 0 ? $"206 Partial Content\r\nContent-Range: bytes {from}-{file.Length - 1}/{file.Length}" : "200 OK";
        return [.. Encoding.Latin1.GetBytes($"HTTP/1.1 {status}\r\nContent-Length: {file.Length - from}\r\nConnection: close\r\n\r\n"), .. file[from..]];
    }

    [GeneratedRegex(@"Content-Length: (\d+)", RegexOptions.IgnoreCase)]
    private static partial Regex BodyLength();

    [GeneratedRegex(@"Range: bytes=(\d+)-", RegexOptions.IgnoreCase)]
    private static partial Regex FirstByte();
}
