/*
 * Stands between the game and the servers as a local proxy. The constructor starts PassOn in the
 * background, which handles one request after another until Dispose closes the listener.
 */
using System.Net;
using System.Net.Sockets;
using engine.tasks;

namespace tests.server;

/// <summary>Passes requests on to the servers, whose answers get lost on the way back.</summary>
sealed class LostAnswers : IDisposable
{
    readonly HttpListener _listener = new();
    readonly HttpClient _client = new();
    readonly string _servers;

    public LostAnswers(string servers)
    {
        _servers = servers;
        // Port 0 lets the system choose a free port. It has to be released before the HttpListener
        // can use it.
        using (var free = new TcpListener(IPAddress.Loopback, 0))
        {
            free.Start();
            Address = $"http://127.0.0.1:{((IPEndPoint)free.LocalEndpoint).Port}";
        }
        _listener.Prefixes.Add(Address + "/");
        _listener.Start();
        Task.Run(PassOn).Forget();
    }

    public string Address { get; }

    public void Dispose()
    {
        _listener.Close();
        _client.Dispose();
    }

    async Task PassOn()
    {
        while (_listener.IsListening)
        {
            HttpListenerContext context;
            try
            {
                // Closing the listener ends this wait with one of the two exceptions below, which
                // is the normal way out.
                context = await _listener.GetContextAsync();
            }
            catch (Exception end) when (end is HttpListenerException or ObjectDisposedException)
            {
                return;
            }
            using var content = new StreamContent(context.Request.InputStream);
            if (context.Request.ContentType is { } type) content.Headers.TryAddWithoutValidation("Content-Type", type);
            // The answer is awaited before the connection is cut, so the servers have already
            // handled the request.
            using (await _client.PostAsync(_servers + context.Request.RawUrl, content)) context.Response.Abort();
        }
    }
}
