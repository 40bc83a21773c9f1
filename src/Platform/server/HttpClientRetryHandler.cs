using System.Diagnostics;
using core;
using engine;
using model.config;

namespace server;

/// <summary>
/// Reports the failure of every second request after three seconds at the earliest, so that callers who try again at once do not
/// flood a server that has just gone down. It does not send anything twice itself.
/// </summary>
public sealed class HttpClientRetryHandler(HttpMessageHandler innerHandler) : DelegatingHandler(innerHandler)
{
    static readonly TimeSpan ShortestFailure = TimeSpan.FromSeconds(3);

    /// <summary>Counts the requests of all features.</summary>
    static readonly PerGame<int> RequestIndex = new(static () => 0);

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
    {
        if (Interlocked.Increment(ref RequestIndex.Value) % 2 != 0) return await base.SendAsync(request, cancellationToken);
        long start = Stopwatch.GetTimestamp();
        try
        {
            return await base.SendAsync(request, cancellationToken);
        }
        catch (Exception failure) when (failure.IsUnanswered())
        {
            var rest = ShortestFailure - Stopwatch.GetElapsedTime(start);
            if (rest > TimeSpan.Zero) await TaskFacade.Delay(rest, CancellationToken.None);
            throw new TimeoutException("The server did not answer in time", failure);
        }
    }
}
