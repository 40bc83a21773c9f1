namespace core;

/// <summary>Real time and real threads, for a game that is played live.</summary>
public sealed class ClassicTask : ITask
{
    public Task Delay(TimeSpan delay, CancellationToken cancel) => Task.Delay(delay, cancel);
    public Task Run(Func<Task> work) => Task.Run(work);
    public Task<T> Run<T>(Func<Task<T>> work) => Task.Run(work);
}
