using System.Collections.Concurrent;
using System.Globalization;
using System.Text.RegularExpressions;
using analytics;
using engine;

namespace core;

/// <summary>The game's log: each area writes through a logger of its own name. Callable from any thread.</summary>
public static partial class CustomDebug
{
    public const int FILE_MASK = 1, CONSOLE_MASK = 2;

    public enum LogType { TRACE = 1, DEBUG, INFO, WARN, ERROR, FATAL }

    static readonly ConcurrentDictionary<string, Logger> Loggers = new();
    static readonly Lock FileLock = new();
    static DateTime _launchTime = DateTime.UtcNow;
    static CustomDebugConfig _config = new();
    static string[] _template = Split(_config.ViewTemplate);
    static string _file = _config.InputFilePath;

    /// <param name="launchTime">What the times in the log count from.</param>
    public static void Init(DateTime launchTime) => _launchTime = launchTime;

    public static void Construct(CustomDebugConfig config)
    {
        _config = config;
        _template = Split(config.ViewTemplate);
        _file = Path.Combine(Engine.Current.Application.DataFolder, config.InputFilePath);
        if ((config.SendType & FILE_MASK) != 0) WriteToFile($"${config.ViewTemplate}");
    }

    /// <summary>The logger of that name; whoever asks for the same name gets the same one.</summary>
    public static Logger RegisterLogger(string name) => Loggers.GetOrAdd(name, static name => new Logger(name));

    /// <summary>The template in pieces: what stands alone between blanks and brackets may be a sign for a value.</summary>
    static string[] Split(string template) => [.. Separators().Split(template).Where(static piece => piece != "")];

    [GeneratedRegex(@"(\s|[\],\[*])")]
    private static partial Regex Separators();

    static string Render(LogType level, string logger, string message) => string.Concat(_template.Select(piece => piece switch
    {
        "%d" => DateTime.UtcNow.ToString(CultureInfo.InvariantCulture),
        "%r" => (DateTime.UtcNow - _launchTime).TotalMilliseconds.ToString(CultureInfo.InvariantCulture),
        "%t" => Environment.CurrentManagedThreadId.ToString(CultureInfo.InvariantCulture),
        "%p" => level.ToString(),
        "%l" => logger,
        "%m" => message,
        _ => piece,
    }));

    static void WriteToFile(string line)
    {
        lock (FileLock) File.AppendAllLines(_file, [line]);
    }

    public sealed class Logger
    {
        internal Logger(string name) => Name = name;

        public string Name { get; }
        public bool IsEnabled { get; set; } = true;

        public void LogTrace(string message) => Write(LogType.TRACE, message);
        public void LogDebug(string message) => Write(LogType.DEBUG, message);
        public void LogInfo(string message) => Write(LogType.INFO, message);
        public void LogWarn(string message) => Write(LogType.WARN, message);
        public void LogError(string message) => Write(LogType.ERROR, message);
        public void LogFatal(string message) => Write(LogType.FATAL, message);

        void Write(LogType level, string message)
        {
            if (level >= LogType.ERROR) StatisticController.SendLogEvent(Name, message);
            if (!IsEnabled) return;
            string line = Render(level, Name, message);
            if ((_config.SendType & FILE_MASK) != 0) WriteToFile(line);
            if ((_config.SendType & CONSOLE_MASK) != 0) Log.Info(line);
        }
    }
}
