namespace engine;

public enum LogLevel { Info, Warning, Error }

/// <summary>Where the engine and the game report what went wrong or is worth knowing. Callable from any thread.</summary>
public static class Log
{
    /// <summary>Receives every line; the game's own logging and tests attach here.</summary>
    public static event Action<LogLevel, string>? Written;

    public static void Info(string text) => Write(LogLevel.Info, text);
    public static void Warning(string text) => Write(LogLevel.Warning, text);
    public static void Error(string text) => Write(LogLevel.Error, text);

    /// <summary>Reports a failure that somebody caught so that the rest could go on.</summary>
    public static void Failure(Exception failure, string where) => Write(LogLevel.Error, $"{where}: {failure}");

    static void Write(LogLevel level, string text)
    {
        if (Written is { } written) written(level, text);
        else (level == LogLevel.Error ? Console.Error : Console.Out).WriteLine(text);
    }
}
