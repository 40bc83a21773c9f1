using engine;
using engine.tasks;

namespace core;

/// <summary>
/// For staged play, in which every run is the same: real time passes with the frames, and results arrive in the frame in which they were requested. Other
/// threads still wait for the computer's clock, because the main thread may be waiting for them.
/// </summary>
public sealed class StagedTask : ITask
{
    readonly ClassicTask _live = new();

    public Task Delay(TimeSpan delay, CancellationToken cancel)
    {
        if (!Engine.IsMainThread) return _live.Delay(delay, cancel);
        var clock = Engine.Current.Clock;
        double end = clock.SinceLaunch + delay.TotalSeconds;
        return Wait.Until(() => clock.SinceLaunch >= end, cancel);
    }

    public Task Run(Func<Task> work) => _live.Run(work);

    public Task<T> Run<T>(Func<Task<T>> work)
    {
        var running = _live.Run(work);
        if (Engine.IsMainThread) ((IAsyncResult)running).AsyncWaitHandle.WaitOne();
        return running;
    }
}
