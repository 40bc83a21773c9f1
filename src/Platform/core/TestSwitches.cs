using match3.model;
using model.config;
using model.content.boosters;

namespace core;

/// <summary>Options that testers set with their tools or on the command line. A restart of the program switches all of them off.</summary>
public sealed class TestSwitches
{
    /// <summary>Preference with the level at which a play-test build starts.</summary>
    public const string LevelPreference = "playTestLevel";

    static readonly PerGame<TestSwitches> Running = new(static () => new TestSwitches());

    public static TestSwitches Current => Running.Value;

    /// <summary>Whether the testers' tools are available.</summary>
    public bool IsTestBuild { get; set; }

    /// <summary>A level file to play instead of the player's next level. The game then runs without the town.</summary>
    public string? testLevelURL { get; set; }

    /// <summary>The next levels to play, by name or path.</summary>
    public Queue<string> PlayList { get; } = [];

    /// <summary>Number of levels to advance after a win; 0 to repeat the same one.</summary>
    public int PlayNextAutomatically { get; set; }

    /// <summary>Whether the record of every won game is saved.</summary>
    public bool AutosaveReplay { get; set; }

    /// <summary>Whether games are not recorded.</summary>
    public bool DisableRecord { get; set; }

    /// <summary>Number of moves in every attempt; 0 for the level's own.</summary>
    public int StartMoves { get; set; }

    /// <summary>The only start boosters; null for those of the player.</summary>
    public IReadOnlyList<TYPE>? LimitedStartBoosters { get; set; }

    /// <summary>Whether the board has neither offers nor help.</summary>
    public bool DebugMode { get; set; }

    /// <summary>Whether players get help in every attempt.</summary>
    public bool ForceActivate { get; set; }

    /// <summary>Whether the piece with cards appears in every level that may have it.</summary>
    public bool MaxChanceToShow { get; set; }

    /// <summary>Whether a tap hits the cell instead of playing it.</summary>
    public bool TapAttack { get; set; }

    public bool DisableHints { get; set; }
    public bool DisableSound { get; set; }

    /// <summary>Whether a scene's sounds are loaded in advance.</summary>
    public bool PreloadSounds { get; set; }

    /// <summary>Whether to leave out the effects of <see cref="DisabledVfxTypes"/> and log all others.</summary>
    public bool DisableVfx { get; set; }
    public HashSet<VFX_TYPE> DisabledVfxTypes { get; } = [];

    /// <summary>Whether to hide the picture behind levels.</summary>
    public bool DisableBack { get; set; }

    /// <summary>Whether to show how long each cell is busy.</summary>
    public bool DrawStateMachine { get; set; }

    /// <summary>Whether to show how far each piece falls.</summary>
    public bool DrawFall { get; set; }

    /// <summary>Whether to show which colours the generators prefer.</summary>
    public bool DrawRuntimeData { get; set; }

    /// <summary>Whether to show the value of each cell.</summary>
    public bool DrawFieldValue { get; set; }

    /// <summary>For flying rockets: 1 to show the target, 2 to show the speed, too.</summary>
    public int PropellerDebugMode { get; set; }

    /// <summary>Highest level of the board's messages that are logged.</summary>
    public int LogLevel { get; set; }

    /// <summary>Cells whose busy times are logged.</summary>
    public IReadOnlySet<int>? LoggedDelays { get; set; }

    /// <summary>Seconds between two checks of a waiting board; null for the default.</summary>
    public float? StateLoopInterval { get; set; }

    /// <summary>Whether to show the targets of rockets.</summary>
    public bool DrawPropellers { get; set; }

    /// <summary>Whether to log every start and stop of a sound.</summary>
    public bool LogPlay { get; set; }

    /// <summary>Whether sent events stay in the queue, for examination.</summary>
    public bool IsStatisticsDeletionLock { get; set; }

    /// <summary>The proxy for statistics; null for the computer's settings, "no" for none.</summary>
    public string? ProxyAddress { get; set; }

    public static void Reset() => Running.Value = new TestSwitches();
}
