namespace core;

public static class WaitHandleExtensions
{
    /// <summary>Completes when the handle is signalled. Blocks no thread until then.</summary>
    public static async Task AsTask(this WaitHandle handle)
    {
        var signal = new TaskFacadeCompletionSource();
        var registration = ThreadPool.RegisterWaitForSingleObject(
            handle, (_, _) => signal.TrySetResult(), state: null, Timeout.Infinite, executeOnlyOnce: true);
        await signal.Task;
        registration.Unregister(null);
    }
}
