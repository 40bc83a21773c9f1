using System.Runtime.CompilerServices;
using core;
using model.config;

namespace server;

/// <summary>Runs all communication with the servers outside the main thread.</summary>
public static class ServerExchange
{
    static readonly PerGame<int> TimesLimit = new(static () => 1);

    /// <summary>Multiplies the time limits for answers. Tests increase it, because many games share a busy machine there.</summary>
    public static int Slowness
    {
        get => TimesLimit.Value;
        set => TimesLimit.Value = value;
    }

    static readonly PerGame<StrongBox<int>> Running = new(static () => new StrongBox<int>());

    /// <summary>Whether the game is waiting for answers.</summary>
    public static bool IsWaiting => Volatile.Read(ref Running.Value.Value) > 0;

    /// <summary>Maximum size of an answer in bytes, which protects the memory.</summary>
    internal const int LongestAnswer = 16 << 20;

    internal static async Task<T> Run<T>(Func<Task<T>> exchange)
    {
        var count = Running.Value;
        Interlocked.Increment(ref count.Value);
        try
        {
            return await TaskFacade.Run(exchange);
        }
        finally
        {
            Interlocked.Decrement(ref count.Value);
        }
    }
}
