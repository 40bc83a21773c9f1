using System.Runtime.CompilerServices;

namespace model.config;

public enum ModelLogLevel { Info, Warning, Error }

/// <summary>Receives messages of records about repaired or rejected data. The game connects its log here.</summary>
public static class ModelLog
{
    static readonly PerGame<Action<ModelLogLevel, string>?> Listeners = new(static () => null);

    public static event Action<ModelLogLevel, string>? Written
    {
        add => Listeners.Value += value;
        remove => Listeners.Value -= value;
    }

    public static void Info(string text) => Listeners.Value?.Invoke(ModelLogLevel.Info, text);
    public static void Warning(string text) => Listeners.Value?.Invoke(ModelLogLevel.Warning, text);
    public static void Error(string text) => Listeners.Value?.Invoke(ModelLogLevel.Error, text);

    /// <summary>Lets a task of a record run on its own. Failures are logged.</summary>
    internal static void Forget(this Task task, [CallerMemberName] string what = "")
    {
        if (task.IsCompletedSuccessfully) return;
        _ = task.ContinueWith(done => Error($"{what}: {done.Exception!.GetBaseException()}"), CancellationToken.None,
            TaskContinuationOptions.OnlyOnFaulted | TaskContinuationOptions.ExecuteSynchronously, TaskScheduler.Default);
    }
}
