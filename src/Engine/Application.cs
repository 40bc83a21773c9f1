using System.Globalization;

namespace engine;

/// <summary>The running program as the game sees it: where it may write, how it was started, and when it loses focus, rests or ends.</summary>
public sealed class Application
{
    readonly List<Func<Task>> _beforeQuit = [];
    bool _isQuitting;

    /// <summary>The one folder that holds everything the game writes.</summary>
    public string DataFolder { get; set; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "Quillmere");

    /// <summary>The one thing that is written elsewhere lies here: the key to the player's accounts, which outlives the data folder.</summary>
    public string KeyFolder { get; set; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.ApplicationData, Environment.SpecialFolderOption.Create), "Quillmere account");

    /// <summary>Another game writes to the player's folder: this one has only to say so.</summary>
    public bool IsOpenTwice { get; set; }

    /// <summary>Every release has a higher one: that is how the game knows the saves and updates of other releases.</summary>
    public string Version { get; set; } = typeof(Application).Assembly.GetName().Version!.ToString(3);

    /// <summary>How many pictures a second the window draws.</summary>
    public int FrameRate { get; set; } = 60;

    /// <summary>A number that grows with the version: 1.23.4 gives 1023004. Null for what is no version.</summary>
    public static int? GetVersionNumber(string version)
    {
        string digits = string.Concat(version.Split('.').Select(static part => part == "" ? part : part.PadLeft(3, '0')));
        return int.TryParse(digits, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : null;
    }

    /// <summary>The code of the computer's language.</summary>
    public string SystemLanguage { get; set; } = "en";

    public IReadOnlyList<string> Arguments { get; set; } = [];
    public bool HasFocus { get; private set; } = true;

    /// <summary>The window is minimised: clocks and drawing stand still, posted work goes on.</summary>
    public bool IsPaused { get; private set; }

    /// <summary>True once everything that had to be done before the end is done; the window then closes.</summary>
    public bool HasQuit { get; private set; }

    /// <summary>What the program tells whoever started it; 0 when all is well.</summary>
    public int ExitCode { get; private set; }

    /// <summary>The game does not get any further by itself. Unless somebody helps it on, the program ends with a failure.</summary>
    public bool HasFailed { get; set; }

    public event Action<bool>? FocusChanged;
    public event Action<bool>? PauseChanged;

    /// <summary>Opens a web address in the player's browser.</summary>
    public Action<string> OpenAddress { get; set; } = static address => Log.Info($"Would open {address}");

    public Func<string> ReadClipboard { get; set; } = static () => "";
    public Action<string> WriteClipboard { get; set; } = static _ => { };

    /// <summary>Saves what the next frame shows as a PNG file.</summary>
    public Action<string> SavePicture { get; set; } = static file => Log.Info($"Would save a picture as {file}");

    /// <summary>What a script asks of the game in its own words.</summary>
    public Action<string> DoAsked { get; set; } = static line => Log.Warning($"The game does not understand '{line}'");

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
