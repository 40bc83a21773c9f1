using System.Security.Cryptography;

namespace match3.rules;

/// <summary>Settings of one board. Test tools may change them while it runs, except for the seed.</summary>
public sealed class GameFieldSettings
{
    public const float DefaultStateLoopInterval = 0.01f;

    /// <summary>Boards with the same seed and the same inputs play the same game.</summary>
    public int Seed { get; init; } = RandomNumberGenerator.GetInt32(int.MaxValue);

    /// <summary>Highest level of lines that are logged; negative for none.</summary>
    public int LogLevel { get; set; }

    /// <summary>Switches off difficulty help and hints.</summary>
    public bool DebugMode { get; set; }

    public bool DisableHints { get; set; }

    /// <summary>Whether the value of each cell is passed to the screen.</summary>
    public bool DrawFieldValue { get; set; }

    /// <summary>Cells whose delays are logged.</summary>
    public IReadOnlySet<int>? LoggedDelays { get; set; }

    /// <summary>Seconds between two checks of a waiting board. The intervals of its global states are derived from it.</summary>
    public float StateLoopInterval { get; set; } = DefaultStateLoopInterval;

    /// <summary>Delays that end within this time count as ended. It is also the time between consecutive global states.</summary>
    public float StateLoopDelayTolerance => 0.2f * StateLoopInterval;

    public float FallStateInterval => StateLoopInterval;
    public float AutomatchStateInterval => 3 * StateLoopInterval;
    public float PropellerStateInterval => StateLoopInterval;
    public float DelayedActivationStateInterval => 6 * StateLoopInterval;
    public float ExitStateInterval => 3 * StateLoopInterval;
    public float FloaterStateInterval => 2 * StateLoopInterval;
}
