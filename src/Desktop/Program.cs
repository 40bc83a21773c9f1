/*
 * Takes the program from its command line to its exit code. Main answers requests for help and
 * logs without a window; otherwise Run builds the engine, data folder, preferences, servers and
 * window, starts the content and stays in the window's loop until the game has quit. The using
 * declarations dispose in reverse order, so the window closes before the servers stop, and the
 * engine goes last. Exit code 1 means that the window or the content failed, 2 that the command
 * line or a log could not be read.
 */
using content;
using core;
using engine;
using engine.tasks;
using start;
using System.Runtime;
using System.Runtime.InteropServices;

namespace desktop;

static class Program
{
    static int Main(string[] arguments)
    {
        if (arguments.Any(static argument => argument is "-help" or "--help" or "-h"))
        {
            CallersConsole.Attach();
            Console.WriteLine(Options.Help);
            return 0;
        }
        // Matches only if --log comes first; anywhere else, Options passes it on to the game. The
        // list of words may be empty.
        if (arguments is ["--log", .. var words]) return ReadLog(words);
        SystemMemory.KeepLargePiecesApart();
        // A packed game may be started from any folder.
        if (!Directory.Exists(BuiltContent.Folder)) Environment.CurrentDirectory = AppContext.BaseDirectory;
        try
        {
            // Parsed after the current folder is settled, because relative paths in the options
            // resolve against it.
            return Run(Options.Parse(arguments));
        }
        catch (FormatException mistake)
        {
            CallersConsole.Attach();
            Console.Error.WriteLine(mistake.Message);
            return 2;
        }
    }

    /// <exception cref="FormatException">The message explains the mistake.</exception>
    static int Run(Options options)
    {
        try
        {
            using var engine = new Engine();
            // Comes before the preferences, servers and preparation, which use the application's
            // DataFolder.
            using var folder = DataFolder.Open(engine.Application, options);
            engine.Application.Arguments = options.Rest;
            engine.Application.SystemLanguage = ComputerLanguage.Code;
            engine.Preferences = new Preferences(Path.Combine(engine.Application.DataFolder, "preferences.json"));
            if (!options.IsStaged) PrepareStart(engine.Application);
            using var servers = new Servers(engine.Application, options);
            using var window = new Window(engine, options);
            // Declared after the engine and window, so that the signal handlers are removed before
            // either is disposed.
            using var terminated = QuitOn(PosixSignal.SIGTERM, engine);
            using var interrupted = QuitOn(PosixSignal.SIGINT, engine);
            if (!TryStart(engine, window)) return 1;
            window.Run();
            return engine.Application.ExitCode;
        }
        catch (PlatformNotSupportedException lack)
        {
            return MissingWindow.Explain(lack.Message, options.IsStaged);
        }
    }

    /// <summary>Prepares on other cores what the game needs soon, while the window opens.</summary>
    static void PrepareStart(Application application)
    {
        SystemMemory.PreparePool();
        ReadingAhead.Begin(application.DataFolder);
        if (application.IsOpenTwice) return;
        // Compiles the methods that the last run needed. The runtime updates their list when the game ends.
        ProfileOptimization.SetProfileRoot(application.DataFolder);
        ProfileOptimization.StartProfile("start.profile");
    }

    static int ReadLog(string[] words)
    {
        CallersConsole.Attach();
        try
        {
            LogFormatter.Process(words);
            return 0;
        }
        catch (Exception mistake) when (mistake is FormatException or IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine(mistake.Message);
            return 2;
        }
    }

    /// <summary>
    /// Returns false for damaged content, after the player has closed the message; Run then ends
    /// with 1. Other exceptions pass through.
    /// </summary>
    static bool TryStart(Engine engine, Window window)
    {
        try
        {
            CoreApplication.Start(engine, new BuiltContent(ExpansionController.OpenRemoteContent(engine.Application, BuiltContent.Folder), "content")).Play();
            return true;
        }
        catch (InvalidDataException damage)
        {
            Log.Error(damage.Message);
            window.Tell($"{ExplainDamage(engine.Application.SystemLanguage)}\n\n{damage.Message}");
            return false;
        }
    }

    /// <summary>Not in the game's texts, because their file may be the damaged one.</summary>
    static string ExplainDamage(string language) => language == "de"
        ? "Quillmere kann nicht starten, weil etwas davon fehlt oder beschädigt ist.\nWenn du das Spiel neu installierst, geht es wieder."
        : "Quillmere cannot start because some of its files are missing or damaged.\nReinstalling the game fixes this.";

    /// <summary>Saves the player's progress even if the program is ended from outside.</summary>
    static PosixSignalRegistration QuitOn(PosixSignal signal, Engine engine) => PosixSignalRegistration.Create(signal, context =>
    {
        // Cancels the system's default reaction, which would end the process before the main loop
        // sees that the game has quit.
        context.Cancel = true;
        // The handler runs on another thread, so it only posts the request to the engine's tasks.
        engine.Tasks.Post(_ => engine.Application.Quit().Forget(), null);
    });
}
