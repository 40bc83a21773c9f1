using match3.model;
using model.content.boosters;

namespace core;

/// <summary>What testers have switched on, with their tools or on the command line. Every game begins with a new one, in which all is off.</summary>
public sealed class TestSwitches
{
    public static TestSwitches Current { get; private set; } = new();

    /// <summary>The testers' tools are there.</summary>
    public bool IsTestBuild { get; set; }

    /// <summary>A level file to play instead of the player's next level; the game then runs without its world.</summary>
    public string? testLevelURL { get; set; }

    /// <summary>Levels that are played next, by name or path.</summary>
    public Queue<string> PlayList { get; } = [];

    /// <summary>How many levels to go on after a win; 0 to play the same one again.</summary>
    public int PlayNextAutomatically { get; set; }

    /// <summary>The record of every won game is saved.</summary>
    public bool AutosaveReplay { get; set; }

    /// <summary>No record of the game is kept.</summary>
    public bool DisableRecord { get; set; }

    /// <summary>The moves of every attempt; 0 for those of the level.</summary>
    public int StartMoves { get; set; }

    /// <summary>The only boosters that levels start with; null for those of the player.</summary>
    public IReadOnlyList<TYPE>? LimitedStartBoosters { get; set; }

    /// <summary>A board without offers and help.</summary>
    public bool DebugMode { get; set; }

    /// <summary>Players are helped in every attempt.</summary>
    public bool ForceActivate { get; set; }

    /// <summary>The piece with a card comes into every level that may have it.</summary>
    public bool MaxChanceToShow { get; set; }

    /// <summary>A tap hits the cell instead of playing it.</summary>
    public bool TapAttack { get; set; }

    public bool DisableHints { get; set; }
    public bool DisableSound { get; set; }

    /// <summary>Leaves out the effects of <see cref="DisabledVfxTypes"/> and logs all others.</summary>
    public bool DisableVfx { get; set; }
    public HashSet<VFX_TYPE> DisabledVfxTypes { get; } = [];

    /// <summary>No picture behind the levels.</summary>
    public bool DisableBack { get; set; }

    /// <summary>Written over the board: how long cells are busy.</summary>
    public bool DrawStateMachine { get; set; }

    /// <summary>Draws how far each piece falls.</summary>
    public bool DrawFall { get; set; }

    /// <summary>Draws which colours the generators favour.</summary>
    public bool DrawRuntimeData { get; set; }

    /// <summary>What each cell is worth.</summary>
    public bool DrawFieldValue { get; set; }

    /// <summary>Of the rockets in the air: 1 where they fly to, 2 also how fast.</summary>
    public int PropellerDebugMode { get; set; }

    /// <summary>Lines of the board up to this level are logged.</summary>
    public int LogLevel { get; set; }

    /// <summary>Cells of which the board logs for how long they are busy.</summary>
    public IReadOnlySet<int>? LoggedDelays { get; set; }

    /// <summary>Seconds between two looks of a waiting board; null for the usual time.</summary>
    public float? StateLoopInterval { get; set; }

    /// <summary>Draws where each rocket flies to.</summary>
    public bool DrawPropellers { get; set; }

    /// <summary>Every start and stop of a sound is logged.</summary>
    public bool LogPlay { get; set; }

    /// <summary>What the statistics server has been told also stays in the game's queue, to be looked at.</summary>
    public bool IsStatisticsDeletionLock { get; set; }

    /// <summary>The host through which the statistics go; null for the computer's own settings, "no" for the straight way.</summary>
    public string? ProxyAddress { get; set; }

    public static void Reset() => Current = new TestSwitches();
}
