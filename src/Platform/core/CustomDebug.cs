using System.Collections.Concurrent;
using System.Globalization;
using System.Text.RegularExpressions;
using analytics;
using engine;

namespace core;

/// <summary>
/// Writes the log: into a file next to the player's progress, and on the screen for testers. Each area of the game has a logger with its name; <see
/// cref="Log"/> uses the same file. Callable from any thread.
/// </summary>
public static partial class CustomDebug
{
    public const int FILE_MASK = 1, CONSOLE_MASK = 2;

    /// <summary>Starts a line of the file that describes the format of the following lines.</summary>
    public const char TemplateSign = '$';

    /// <summary>The extension of the previous run's log.</summary>
    const string Old = ".old";

    static readonly ConcurrentDictionary<string, Logger> Loggers = new();
    static readonly Lock FileLock = new();
    static DateTime _launchTime = DateTime.UtcNow;
    static CustomDebugConfig _config = new();
    static string[] _template = [];
    static StreamWriter? _file;

    /// <summary>The path of this run's log.</summary>
    public static string FilePath => Path.Combine(Engine.Current.Application.DataFolder, _config.InputFilePath);

    /// <param name="launchTime">The start of the log's relative times.</param>
    public static void Init(DateTime launchTime) => _launchTime = launchTime;

    /// <summary>Starts a new file. The previous run's log is kept next to it.</summary>
    public static void Construct(CustomDebugConfig config)
    {
        Close();
        _config = config;
        _template = [.. Separators().Split(config.ViewTemplate).Where(static piece => piece != "")];
        if ((config.SendType & FILE_MASK) != 0) _file = Open(FilePath);
        lock (FileLock) WriteToFile(TemplateSign + config.ViewTemplate);
        Log.Written += Write;
    }

    /// <summary>Closes the log at the end of the run.</summary>
    public static void Close()
    {
        Log.Written -= Write;
        CloseFile();
    }

    /// <summary>Messages after this only appear on the screen.</summary>
    public static void CloseFile()
    {
        lock (FileLock)
        {
            _file?.Dispose();
            _file = null;
        }
    }

    /// <summary>Deletes the logs together with the player's data. The rest of this run is not logged.</summary>
    public static void Forget()
    {
        lock (FileLock)
        {
            _file?.Dispose();
            _file = null;
            File.Delete(FilePath);
            File.Delete(FilePath + Old);
        }
    }

    /// <summary>Returns the logger of that name. The same name always gives the same logger.</summary>
    public static Logger RegisterLogger(string name) => Loggers.GetOrAdd(name, static name => new Logger(name));

    /// <summary>Separates the parts of the template, each of which may stand for a value.</summary>
    [GeneratedRegex(@"(\s|[\],\[*])")]
    private static partial Regex Separators();

    static void Write(LogLine line)
    {
        if (line.IsError) StatisticController.SendLogEvent(line.Level == LogLevel.Fatal ? "FATAL" : "ERROR", line.Text);
        string text = Render(line);
        if (line.IsError) Console.Error.WriteLine(text);
        else if ((_config.SendType & CONSOLE_MASK) != 0) Console.WriteLine(text);
        lock (FileLock) WriteToFile(text);
    }

    static string Render(LogLine line) => string.Concat(_template.Select(piece => piece switch
    {
        "%d" => DateTime.UtcNow.ToString(CultureInfo.InvariantCulture),
        "%r" => (DateTime.UtcNow - _launchTime).TotalMilliseconds.ToString(CultureInfo.InvariantCulture),
        "%t" => Environment.CurrentManagedThreadId.ToString(CultureInfo.InvariantCulture),
        "%p" => line.Level == LogLevel.Warning ? "WARN" : line.Level.ToString().ToUpperInvariant(),
        "%l" => line.Source,
        "%m" => line.Text,
        _ => piece,
    }));

    static StreamWriter? Open(string path)
    {
        try
        {
            if (File.Exists(path)) File.Move(path, path + Old, overwrite: true);
            return new StreamWriter(new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete)) { AutoFlush = true };
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"There is no log: {failure.Message}");
            return null;
        }
    }

    /// <summary>If the disk is full, only the rest of the log is lost.</summary>
    static void WriteToFile(string line)
    {
        try
        {
            _file?.WriteLine(line);
        }
        catch (IOException)
        {
            _file = null;
        }
    }

    public sealed class Logger
    {
        internal Logger(string name) => Name = name;

        public string Name { get; }
        public bool IsEnabled { get; set; } = true;

        public void LogTrace(string message) => Write(LogLevel.Trace, message);
        public void LogDebug(string message) => Write(LogLevel.Debug, message);
        public void LogInfo(string message) => Write(LogLevel.Info, message);
        public void LogWarn(string message) => Write(LogLevel.Warning, message);
        public void LogError(string message) => Write(LogLevel.Error, message);
        public void LogFatal(string message) => Write(LogLevel.Fatal, message);

        void Write(LogLevel level, string message)
        {
            if (IsEnabled) Log.Write(level, Name, message);
        }
    }
}
