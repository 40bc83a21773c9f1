using System.Collections.Concurrent;
using System.Globalization;
using System.Text.RegularExpressions;
using analytics;
using engine;
using model.config;

namespace core;

/// <summary>
/// Writes the log: into a file next to the player's progress, and if wanted to the console. Each area of the game has a logger with its name; <see
/// cref="Log"/> uses the same file. Callable from any thread.
/// </summary>
public static partial class CustomDebug
{
    public const int FILE_MASK = 1, CONSOLE_MASK = 2;

    /// <summary>Starts a line of the file that describes the format of the following lines.</summary>
    public const char TemplateSign = '$';

    /// <summary>The extension of the previous file, written by the last run or earlier in this one.</summary>
    const string Old = ".old";

    /// <summary>Bytes after which a new file begins.</summary>
    const int LongestFile = 4 << 20;

    static readonly ConcurrentDictionary<string, Logger> Loggers = new();
    static readonly Lock FileLock = new();
    static readonly PerGame<Output> Running = new(static () => new Output());

    /// <summary>The path of this run's log.</summary>
    public static string FilePath => Path.Combine(Engine.Current.Application.DataFolder, Now.Config.InputFilePath);

    static Output Now => Running.Value;

    /// <param name="launchTime">The start of the log's relative times.</param>
    public static void Init(DateTime launchTime) => Now.LaunchTime = launchTime;

    /// <summary>Starts a new file. The previous run's log is kept next to it.</summary>
    public static void Construct(CustomDebugConfig config)
    {
        Close();
        Now.Config = config;
        Now.Template = [.. Separators().Split(config.ViewTemplate).Where(static piece => piece != "")];
        lock (FileLock)
            if ((config.SendType & FILE_MASK) != 0) Now.File = Open(FilePath);
        var output = Now;
        output.Listener = line =>
        {
            if (Now == output) Write(line);
        };
        Log.Written += output.Listener;
    }

    /// <summary>Closes the log at the end of the run.</summary>
    public static void Close()
    {
        Log.Written -= Now.Listener;
        CloseFile();
    }

    /// <summary>Later messages only go to the console.</summary>
    public static void CloseFile()
    {
        lock (FileLock)
        {
            Now.File?.Dispose();
            Now.File = null;
        }
    }

    /// <summary>Deletes the logs together with the player's data. The rest of this run is not logged.</summary>
    public static void Forget()
    {
        lock (FileLock)
        {
            Now.File?.Dispose();
            Now.File = null;
            foreach (string file in new[] { FilePath, FilePath + Old })
            {
                try
                {
                    File.Delete(file);
                }
                catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
                {
                    Log.Warning($"{file} cannot be deleted: {failure.Message}");
                }
            }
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
        else if ((Now.Config.SendType & CONSOLE_MASK) != 0) Console.WriteLine(text);
        lock (FileLock) WriteToFile(text);
    }

    static string Render(LogLine line) => string.Concat(Now.Template.Select(piece => piece switch
    {
        "%d" => DateTime.UtcNow.ToString(CultureInfo.InvariantCulture),
        "%r" => (DateTime.UtcNow - Now.LaunchTime).TotalMilliseconds.ToString(CultureInfo.InvariantCulture),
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
            var file = new StreamWriter(new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete)) { AutoFlush = true };
            file.WriteLine(TemplateSign + Now.Config.ViewTemplate);
            return file;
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
            Now.File?.WriteLine(line);
            if (Now.File is not { BaseStream.Position: > LongestFile } full) return;
            full.Dispose();
            Now.File = Open(FilePath);
        }
        catch (IOException)
        {
            Now.File = null;
        }
    }

    /// <summary>The target and format of a running game's log.</summary>
    sealed class Output
    {
        public DateTime LaunchTime { get; set; } = DateTime.UtcNow;
        public CustomDebugConfig Config { get; set; } = new();
        public string[] Template { get; set; } = [];
        public StreamWriter? File { get; set; }
        public Action<LogLine>? Listener { get; set; }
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
