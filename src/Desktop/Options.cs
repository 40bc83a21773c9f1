using System.Globalization;

namespace desktop;

/// <summary>Options of the command line for the window; all others are for the game.</summary>
public sealed class Options
{
    public const string Help = """
        Quillmere. Without options, starts the game.

          -testlevel LEVEL        goes straight to a level: its number, or the name of a showcase such as cake
          -replay FILE            replays a game that testers have recorded
          -editor                 plays tutorials, scenes and dialogues sent by an editor on this computer, see docs/newcomers.md
          -stats                  shows how fast the game runs, and what is blocking input
          --data FOLDER           stores the player's progress in this folder
          --server ADDRESS        uses these servers instead of the game's own
          --offline               plays without servers
          --size WIDTHxHEIGHT     sets the size of the window
          --shot FILE.png         saves a picture and exits; --at SECONDS sets the time
          --script FILE           plays recorded taps; - reads them from standard input, pausing the game between lines
          --log OPTIONS LOG RESULT  filters a log; --log without arguments lists the options
        """;

    /// <summary>File for a picture of the game, after which the program ends.</summary>
    public string? Shot { get; private set; }

    /// <summary>The game time of the picture, in seconds.</summary>
    public float ShotTime { get; private set; } = 1;

    /// <summary>Null for a size that suits the screen.</summary>
    public (int Width, int Height)? Size { get; private set; }

    public string? Script { get; private set; }

    /// <summary>Folder for everything that the game writes. Staged play without this option starts as a new player and leaves no files.</summary>
    public string? DataFolder { get; private set; }

    /// <summary>Address of the game's servers. Without it, they run inside the game.</summary>
    public string? Server { get; private set; }

    /// <summary>Whether to simulate a missing connection.</summary>
    public bool IsOffline { get; private set; }

    public List<string> Rest { get; } = [];

    /// <summary>Whether a script plays: frames last exactly 1/60 s of game time and follow each other as fast as possible.</summary>
    public bool IsStaged => Shot != null || Script != null;

    /// <exception cref="FormatException">The message explains the mistake.</exception>
    public static Options Parse(IReadOnlyList<string> arguments)
    {
        var options = new Options();
        for (int i = 0; i < arguments.Count; i++)
        {
            string argument = arguments[i];
            switch (argument)
            {
                case "--shot": options.Shot = Next(); break;
                case "--at": options.ShotTime = ParseSeconds(Next()); break;
                case "--script":
                    options.Script = Next();
                    if (options.Script != WrittenLines.Name && !File.Exists(options.Script))
                        throw new FormatException($"There is no script '{options.Script}'");
                    break;
                case "--data": options.DataFolder = Path.GetFullPath(Next()); break;
                case "--server": options.Server = ParseAddress(Next()); break;
                case "--offline": options.IsOffline = true; break;
                case "--size": options.Size = ParseSize(Next()); break;
                default: options.Rest.Add(argument); break;
            }

            string Next() => ++i < arguments.Count ? arguments[i] : throw new FormatException($"{argument} needs a value");
        }
        if (options.IsStaged) options.Size ??= (1920, 1080);
        return options;
    }

    static float ParseSeconds(string text) =>
        float.TryParse(text, CultureInfo.InvariantCulture, out float seconds) && seconds >= 0
            ? seconds
            : throw new FormatException($"'{text}' is not a number of seconds");

    static string ParseAddress(string text) =>
        Uri.TryCreate(text, UriKind.Absolute, out var address) && address.Scheme is ("http" or "https")
            ? text.TrimEnd('/')
            : throw new FormatException($"'{text}' is not an address of the form http://127.0.0.1:8080");

    static (int, int) ParseSize(string text) =>
        text.Split('x') is [var width, var height] && int.TryParse(width, out int x) && int.TryParse(height, out int y) && x > 0 && y > 0
            ? (x, y)
            : throw new FormatException($"'{text}' is not a size of the form 1920x1080");
}
