using engine.tasks;

namespace core;

public static class AsyncTaskExtensions
{
    /// <summary>Starts a task that no one awaits.</summary>
    /// <param name="exceptAction">Receives the exception if the task fails.</param>
    /// <param name="finalizationAction">Called at the end, even if the task has failed.</param>
    public static void Try(Func<Task> task, Action<Exception> exceptAction, Action finalizationAction)
    {
        Run().Forget();

        async Task Run()
        {
            try
            {
                await task();
            }
            catch (Exception failure)
            {
                exceptAction(failure);
            }
            finally
            {
                finalizationAction();
            }
        }
    }
}
