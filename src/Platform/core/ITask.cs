namespace core;

/// <summary>The computer's clock and its other threads, as far as the game uses them.</summary>
public interface ITask
{
    /// <summary>Waits in real time, which continues while the window is minimised.</summary>
    Task Delay(TimeSpan delay, CancellationToken cancel);

    /// <summary>Runs work outside the main thread.</summary>
    Task Run(Func<Task> work);

    /// <summary>Runs work outside the main thread whose result the game needs.</summary>
    Task<T> Run<T>(Func<Task<T>> work);
}
