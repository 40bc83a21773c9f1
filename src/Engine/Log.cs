namespace engine;

public enum LogLevel { Trace, Debug, Info, Warning, Error, Fatal }

/// <param name="Source">The part of the game that tells it; empty when the text says so.</param>
public readonly record struct LogLine(LogLevel Level, string Source, string Text)
{
    /// <summary>Something that should not have happened.</summary>
    public bool IsError => Level >= LogLevel.Error;
}

/// <summary>Where the engine and the game report what went wrong or is worth knowing. Callable from any thread.</summary>
public static class Log
{
    /// <summary>Receives every line.</summary>
    public static event Action<LogLine>? Written;

    public static void Info(string text) => Write(LogLevel.Info, "", text);
    public static void Warning(string text) => Write(LogLevel.Warning, "", text);
    public static void Error(string text) => Write(LogLevel.Error, "", text);

    /// <summary>Reports a failure that somebody caught so that the rest could go on.</summary>
    public static void Failure(Exception failure, string where) => Write(LogLevel.Error, "", $"{where}: {failure}");

    public static void Write(LogLevel level, string source, string text)
    {
        var line = new LogLine(level, source, text);
        if (Written is { } written) written(line);
        // Traces are for the log, and there is none before the game begins and after it has ended.
        else if (level >= LogLevel.Info) (line.IsError ? Console.Error : Console.Out).WriteLine(text);
    }
}
