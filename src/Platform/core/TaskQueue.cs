namespace core;

/// <summary>Runs operations one at a time in their order. Exceptions only reach the operation's own caller.</summary>
public sealed class TaskQueue
{
    Task _last = Task.CompletedTask;

    /// <param name="taskGenerator">Called when it is its turn.</param>
    public Task Enqueue(Func<Task> taskGenerator) => Enqueue(async () =>
    {
        await taskGenerator();
        return true;
    });

    /// <inheritdoc cref="Enqueue(Func{Task})"/>
    public async Task<T> Enqueue<T>(Func<Task<T>> taskGenerator)
    {
        var before = _last;
        var turn = new TaskCompletionSource();
        _last = turn.Task;
        await before;
        try
        {
            return await taskGenerator();
        }
        finally
        {
            turn.SetResult();
        }
    }
}
