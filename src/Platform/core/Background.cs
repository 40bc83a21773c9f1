using engine;

namespace core;

/// <summary>Runs work for the disk and the servers outside the main thread.</summary>
public static class Background
{
    public static async Task<T> Run<T>(Func<Task<T>> work)
    {
        var running = Task.Run(work);
        // In staged play, results must arrive in the same frame in every run.
        if (Engine.IsMainThread && Engine.Current.IsStaged) ((IAsyncResult)running).AsyncWaitHandle.WaitOne();
        return await running;
    }
}
