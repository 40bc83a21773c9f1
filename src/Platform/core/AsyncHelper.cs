using model.config;

namespace core;

/// <summary>Runs work outside the main thread that a closing game no longer needs, such as downloads.</summary>
public static class AsyncHelper
{
    static readonly PerGame<CancellationTokenSource> Closing = new(static () => new CancellationTokenSource());

    /// <summary>Completes when the work is done, but as cancelled if the game is closing by then.</summary>
    public static async Task Run(Func<CancellationToken, Task> work)
    {
        var closing = Closing.Value.Token;
        await TaskFacade.Run(() => work(closing));
        closing.ThrowIfCancellationRequested();
    }

    /// <summary>Cancels all of this work. Later work is not affected.</summary>
    public static void Destroy()
    {
        using var old = Closing.Value;
        Closing.Value = new CancellationTokenSource();
        old.Cancel();
    }
}
