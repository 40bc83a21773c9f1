using System.Globalization;

namespace engine;

/// <summary>The running program as the game sees it: where it may write, how it was started, and when it loses focus, is minimised or ends.</summary>
public sealed class Application
{
    readonly List<Func<Task>> _beforeQuit = [];
    bool _isQuitting;

    /// <summary>
    /// The only folder that the game writes to, apart from <see cref="KeyFolder"/>. It may not exist yet, or be read-only.
    /// </summary>
    public string DataFolder { get; set; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Quillmere");

    /// <summary>Where the key to the player's accounts is stored. It survives when the data folder is deleted.</summary>
    public string KeyFolder { get; set; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.ApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Quillmere account");

    /// <summary>Whether another game already writes to the player's folder. This one then only shows a message.</summary>
    public bool IsOpenTwice { get; set; }

    /// <summary>Increases with every release, so the game can tell which release wrote a save or an update.</summary>
    public string Version { get; set; } = typeof(Application).Assembly.GetName().Version!.ToString(3);

    /// <summary>Frames drawn per second.</summary>
    public int FrameRate { get; set; } = 60;

    /// <summary>Whether the player only waits for the next scene. Frames then follow each other without a pause, and few of them are drawn.</summary>
    public bool IsHurried { get; set; }

    /// <summary>The code of the computer's language.</summary>
    public string SystemLanguage { get; set; } = "en";

    public IReadOnlyList<string> Arguments { get; set; } = [];
    public bool HasFocus { get; private set; } = true;

    /// <summary>Whether the window is minimised: clocks, drawing and sounds stop, but posted work continues.</summary>
    public bool IsPaused { get; private set; }

    /// <summary>Whether all work that had to finish before the end is done. The window then closes.</summary>
    public bool HasQuit { get; private set; }

    /// <summary>The exit code of the program; 0 means success.</summary>
    public int ExitCode { get; private set; }

    /// <summary>Whether the game cannot continue on its own. Unless this is reset, the program ends with a failure.</summary>
    public bool HasFailed { get; set; }

    public event Action<bool>? FocusChanged;
    public event Action<bool>? PauseChanged;

    public Action<string> OpenAddress { get; set; } = static address => Log.Info($"Would open {address}");

    public Func<string> ReadClipboard { get; set; } = static () => "";
    public Action<string> WriteClipboard { get; set; } = static _ => { };

    /// <summary>Saves the next frame as a PNG file.</summary>
    public Action<string> SavePicture { get; set; } = static file => Log.Info($"Would save a picture as {file}");

    /// <summary>Frees unused memory at once. Blocks for a moment, so call it while nothing moves.</summary>
    public Action FreeMemory { get; set; } = static () => { };

    /// <summary>Runs a line of a script that uses the testers' commands.</summary>
    public Action<string> DoAsked { get; set; } = static line => Log.Warning($"The game does not understand '{line}'");

    /// <summary>Turns a version into a number that can be compared: 1.23.4 gives 1023004. Null if the text is not a version.</summary>
    public static int? GetVersionNumber(string version)
    {
        string digits = string.Concat(version.Split('.').Select(static part => part == "" ? part : part.PadLeft(3, '0')));
        return int.TryParse(digits, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : null;
    }

    /// <summary>Work that the program finishes before it ends, such as saving.</summary>
    public void BeforeQuit(Func<Task> work) => _beforeQuit.Add(work);

    public void SetFocus(bool hasFocus)
    {
        if (HasFocus == hasFocus) return;
        HasFocus = hasFocus;
        FocusChanged?.Invoke(hasFocus);
    }

    public void SetPaused(bool isPaused)
    {
        if (IsPaused == isPaused) return;
        IsPaused = isPaused;
        PauseChanged?.Invoke(isPaused);
    }

    /// <summary>Ends the program once all work registered with <see cref="BeforeQuit"/> is done, whether or not it succeeds.</summary>
    public async Task Quit(int exitCode = 0)
    {
        if (_isQuitting) return;
        _isQuitting = true;
        ExitCode = exitCode == 0 && HasFailed ? 1 : exitCode;
        foreach (var work in _beforeQuit.ToArray())
        {
            try
            {
                await work();
            }
            catch (Exception failure)
            {
                Log.Failure(failure, "Before quitting");
            }
        }
        HasQuit = true;
    }
}
