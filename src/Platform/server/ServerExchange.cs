using engine;

namespace server;

/// <summary>Runs all communication with the servers outside the main thread.</summary>
static class ServerExchange
{
    /// <summary>Maximum size of an answer in bytes, which protects the memory.</summary>
    public const int LongestAnswer = 16 << 20;

    public static async Task<T> Run<T>(Func<Task<T>> exchange)
    {
        var running = Task.Run(exchange);
        // In staged play, answers must arrive in the same frame in every run.
        if (Engine.IsMainThread && Engine.Current.IsStaged) ((IAsyncResult)running).AsyncWaitHandle.WaitOne();
        return await running;
    }
}
