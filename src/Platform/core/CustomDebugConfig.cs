namespace core;

/// <summary>The settings of the log.</summary>
public sealed class CustomDebugConfig
{
    /// <summary>%d date, %r milliseconds since launch, %t thread, %p level, %l logger, %m message; all separated by spaces.</summary>
    public string ViewTemplate = "date: %d r: %r t: %t level: %p l: %l message: %m";

    /// <summary>Relative to the game's data folder.</summary>
    public string InputFilePath = "input.log";

    /// <summary><see cref="CustomDebug.FILE_MASK"/> and <see cref="CustomDebug.CONSOLE_MASK"/>. Errors always go to the console, too.</summary>
    public int SendType = CustomDebug.FILE_MASK;
}
