using System.Collections.Concurrent;

namespace match3.rules;

/// <summary>
/// Runs a board's work on worker threads. Once <see cref="RunNext"/> has been called, all work waits for further calls instead: in staged play, handing
/// each frame's work to another thread and waiting for it takes much longer than the work itself.
/// </summary>
sealed class BoardScheduler : TaskScheduler
{
    readonly ConcurrentQueue<Task> _work = new();
    volatile bool _isStaged;

    /// <summary>Runs one piece of work on this thread. Returns false if none is waiting.</summary>
    public bool RunNext()
    {
        _isStaged = true;
        var context = SynchronizationContext.Current;
        // Otherwise the work would continue in this thread's context instead of here.
        SynchronizationContext.SetSynchronizationContext(null);
        try
        {
            return TryRun();
        }
        finally
        {
            SynchronizationContext.SetSynchronizationContext(context);
        }
    }

    protected override void QueueTask(Task task)
    {
        _work.Enqueue(task);
        if (!_isStaged) ThreadPool.UnsafeQueueUserWorkItem(static scheduler => scheduler.TryRun(), this, preferLocal: false);
    }

    protected override bool TryExecuteTaskInline(Task task, bool taskWasPreviouslyQueued) => Current == this && TryExecuteTask(task);

    protected override IEnumerable<Task> GetScheduledTasks() => _work;

    bool TryRun()
    {
        if (!_work.TryDequeue(out var task)) return false;
        TryExecuteTask(task);
        return true;
    }
}
