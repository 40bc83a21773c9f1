namespace engine;

public enum LogLevel { Trace, Debug, Info, Warning, Error, Fatal }

/// <param name="Source">The part of the game that reports; empty when the text names it.</param>
public readonly record struct LogLine(LogLevel Level, string Source, string Text)
{
    public bool IsError => Level >= LogLevel.Error;
}

/// <summary>Reports errors and useful information from the engine and the game. Callable from any thread.</summary>
public static class Log
{
    /// <summary>Raised for every line.</summary>
    public static event Action<LogLine>? Written;

    public static void Info(string text) => Write(LogLevel.Info, "", text);
    public static void Warning(string text) => Write(LogLevel.Warning, "", text);
    public static void Error(string text) => Write(LogLevel.Error, "", text);

    /// <summary>Reports an exception that was caught so that the rest could continue.</summary>
    public static void Failure(Exception failure, string where) => Write(LogLevel.Error, "", $"{where}: {failure}");

    public static void Write(LogLevel level, string source, string text)
    {
        var line = new LogLine(level, source, text);
        if (Written is { } written) written(line);
        // Traces are only for the log file, which only exists while the game is running.
        else if (level >= LogLevel.Info) (line.IsError ? Console.Error : Console.Out).WriteLine(text);
    }
}
