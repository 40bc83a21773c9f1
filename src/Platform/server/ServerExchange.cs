using engine;

namespace server;

/// <summary>Everything that the game says to its servers is said here, off the main thread.</summary>
static class ServerExchange
{
    /// <summary>More than any answer needs, in bytes. A client gives up one that goes on, before it fills the memory.</summary>
    public const int LongestAnswer = 16 << 20;

    public static async Task<T> Run<T>(Func<Task<T>> exchange)
    {
        var running = Task.Run(exchange);
        // Staged frames follow each other at any pace; the answer has to come in the same one in every run.
        if (Engine.IsMainThread && Engine.Current.IsStaged) ((IAsyncResult)running).AsyncWaitHandle.WaitOne();
        return await running;
    }
}
