using System.Collections.Concurrent;
using System.Globalization;
using System.Text.RegularExpressions;
using analytics;
using engine;

namespace core;

/// <summary>
/// Writes the log: into a file beside the player's progress, and on the screen for testers. Each area of the game has a logger of its
/// own name; what others write with <see cref="Log"/> goes the same way. Callable from any thread.
/// </summary>
public static partial class CustomDebug
{
    public const int FILE_MASK = 1, CONSOLE_MASK = 2;

    /// <summary>Begins a line of the file that tells how those below it are made.</summary>
    public const char TemplateSign = '$';

    /// <summary>Behind the name of the file that the run before has left.</summary>
    const string Old = ".old";

    static readonly ConcurrentDictionary<string, Logger> Loggers = new();
    static readonly Lock FileLock = new();
    static DateTime _launchTime = DateTime.UtcNow;
    static CustomDebugConfig _config = new();
    static string[] _template = [];
    static StreamWriter? _file;

    /// <summary>Where the log of this run lies.</summary>
    public static string FilePath => Path.Combine(Engine.Current.Application.DataFolder, _config.InputFilePath);

    /// <param name="launchTime">What the times in the log count from.</param>
    public static void Init(DateTime launchTime) => _launchTime = launchTime;

    /// <summary>Begins a new file. The log of the run before stays beside it.</summary>
    public static void Construct(CustomDebugConfig config)
    {
        Close();
        _config = config;
        _template = [.. Separators().Split(config.ViewTemplate).Where(static piece => piece != "")];
        if ((config.SendType & FILE_MASK) != 0) _file = Open(FilePath);
        lock (FileLock) WriteToFile(TemplateSign + config.ViewTemplate);
        Log.Written += Write;
    }

    /// <summary>The end of the run.</summary>
    public static void Close()
    {
        Log.Written -= Write;
        CloseFile();
    }

    /// <summary>What is still told while the game ends goes no further than the screen.</summary>
    public static void CloseFile()
    {
        lock (FileLock)
        {
            _file?.Dispose();
            _file = null;
        }
    }

    /// <summary>The player's data is deleted, and what was written of him goes with it. Nothing more is kept of this run.</summary>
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

    /// <summary>The logger of that name; whoever asks for the same name gets the same one.</summary>
    public static Logger RegisterLogger(string name) => Loggers.GetOrAdd(name, static name => new Logger(name));

    /// <summary>Between these stand the template's pieces; a piece may be a sign for a value.</summary>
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

    /// <summary>A full disk costs the rest of the log and nothing else.</summary>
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
