namespace core;

/// <summary>Runs operations one at a time, in the order in which they came. A failure reaches its own caller only.</summary>
public sealed class TaskQueue
{
    Task _last = Task.CompletedTask;

    /// <param name="taskGenerator">Called when its turn has come.</param>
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
