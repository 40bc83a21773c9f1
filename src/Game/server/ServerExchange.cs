using engine;

namespace server;

/// <summary>Everything that the game says to its servers is said here, off the main thread.</summary>
static class ServerExchange
{
    public static async Task<T> Run<T>(Func<Task<T>> exchange)
    {
        var running = Task.Run(exchange);
        // Staged frames follow each other at any pace; the answer has to come in the same one in every run.
        if (Engine.IsMainThread && Engine.Current.IsStaged) ((IAsyncResult)running).AsyncWaitHandle.WaitOne();
        return await running;
    }
}
