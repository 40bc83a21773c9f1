namespace core;

/// <summary>How and where the log is written.</summary>
public sealed class CustomDebugConfig
{
    /// <summary>%d date, %r milliseconds since launch, %t thread, %p level, %l logger, %m message; each stands alone.</summary>
    public string ViewTemplate = "date: %d r: %r t: %t level: %p l: %l message: %m";

    /// <summary>In the game's data folder.</summary>
    public string InputFilePath = "input.log";

    /// <summary><see cref="CustomDebug.FILE_MASK"/> and <see cref="CustomDebug.CONSOLE_MASK"/>. Errors are on the screen in any case.</summary>
    public int SendType = CustomDebug.FILE_MASK;
}
