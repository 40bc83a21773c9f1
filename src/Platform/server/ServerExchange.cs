using core;

namespace server;

/// <summary>Runs all communication with the servers outside the main thread.</summary>
static class ServerExchange
{
    /// <summary>Maximum size of an answer in bytes, which protects the memory.</summary>
    public const int LongestAnswer = 16 << 20;

    public static Task<T> Run<T>(Func<Task<T>> exchange) => Background.Run(exchange);
}
