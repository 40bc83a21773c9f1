using model.config;

namespace core;

/// <summary>
/// Everything that waits in real time or works outside the main thread goes through here, so that staged play and tests can step it. Most delays that the
/// player sees use game time instead.
/// </summary>
public static class TaskFacade
{
    static readonly TimeSpan TimeBetweenChecks = TimeSpan.FromMilliseconds(10);
    static readonly PerGame<ITask> TaskInvoker = new(static () => new ClassicTask());

    /// <summary>Replaces real time and threads, from now on.</summary>
    public static void Use(ITask task) => TaskInvoker.Value = task;

    /// <inheritdoc cref="ITask.Delay"/>
    public static Task Delay(TimeSpan delay, CancellationToken cancel = default) => TaskInvoker.Value.Delay(delay, cancel);

    /// <inheritdoc cref="ITask.Run(Func{Task})"/>
    public static Task Run(Func<Task> work) => TaskInvoker.Value.Run(work);

    /// <inheritdoc cref="ITask.Run(Func{Task})"/>
    public static Task Run(Action work) => Run(() =>
    {
        work();
        return Task.CompletedTask;
    });

    /// <inheritdoc cref="ITask.Run{T}(Func{Task{T}})"/>
    public static Task<T> Run<T>(Func<Task<T>> work) => TaskInvoker.Value.Run(work);

    /// <inheritdoc cref="ITask.Run{T}(Func{Task{T}})"/>
    public static Task<T> Run<T>(Func<T> work) => Run(() => Task.FromResult(work()));

    /// <summary>Checks the condition repeatedly until it is met. For changes that nothing reports.</summary>
    public static async Task WaitUntil(Func<bool> condition)
    {
        while (!condition()) await Delay(TimeBetweenChecks);
    }
}
