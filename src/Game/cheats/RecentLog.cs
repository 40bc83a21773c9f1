using engine;
using System.Collections.Concurrent;

namespace cheats;

/// <summary>The last lines of the log, for a tester's report.</summary>
static class RecentLog
{
    const int Kept = 5000;

    static readonly ConcurrentQueue<string> Lines = [];

    public static string Text => string.Join('\n', Lines);

    /// <summary>The log goes on to where it went before.</summary>
    public static void Keep() => Log.Written += static (level, text) =>
    {
        (level == LogLevel.Error ? Console.Error : Console.Out).WriteLine(text);
        Lines.Enqueue(text);
        if (Lines.Count > Kept) Lines.TryDequeue(out _);
    };
}
