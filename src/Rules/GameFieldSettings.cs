using System.Security.Cryptography;

namespace match3.rules;

/// <summary>What one board is run with. QA tools may change it while the board runs, except for the seed.</summary>
public sealed class GameFieldSettings
{
    public const float DefaultStateLoopInterval = 0.01f;

    /// <summary>Boards with the same seed and the same inputs play the same game.</summary>
    public int Seed { get; init; } = RandomNumberGenerator.GetInt32(int.MaxValue);

    /// <summary>Lines up to this level are logged; none below 0.</summary>
    public int LogLevel { get; set; }

    /// <summary>No difficulty help, no hints.</summary>
    public bool DebugMode { get; set; }

    public bool DisableHints { get; set; }

    /// <summary>Hands what each cell is worth to the screen.</summary>
    public bool DrawFieldValue { get; set; }

    /// <summary>Cells whose delays are logged.</summary>
    public IReadOnlySet<int>? LoggedDelays { get; set; }

    /// <summary>Seconds between two looks of a waiting board; the intervals of its global states follow from it.</summary>
    public float StateLoopInterval { get; set; } = DefaultStateLoopInterval;

    /// <summary>Delays that end so close ahead count as ended; the global states run this far apart.</summary>
    public float StateLoopDelayTolerance => 0.2f * StateLoopInterval;

    public float FallStateInterval => StateLoopInterval;
    public float AutomatchStateInterval => 3 * StateLoopInterval;
    public float PropellerStateInterval => StateLoopInterval;
    public float DelayedActivationStateInterval => 6 * StateLoopInterval;
    public float ExitStateInterval => 3 * StateLoopInterval;
    public float FloaterStateInterval => 2 * StateLoopInterval;
}
