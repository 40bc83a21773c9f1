using System.Runtime.CompilerServices;

namespace engine.tasks;

public static class TaskExtensions
{
    /// <summary>Lets a task run on its own. A failure is logged with the caller's file and line; a cancellation is not.</summary>
    public static void Forget(this Task task, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0)
    {
        if (task.IsCompletedSuccessfully) return;
        _ = task.ContinueWith(
            done => Log.Failure(done.Exception!.GetBaseException(), $"{Path.GetFileName(file)}:{line}"),
            CancellationToken.None, TaskContinuationOptions.OnlyOnFaulted | TaskContinuationOptions.ExecuteSynchronously,
            TaskScheduler.Default);
    }
}
