namespace match3.rules.autoplay;

/// <summary>
/// The testers' tools: records the last two games on the screen, replays recorded games, and lets batches of bots measure levels. An application has
/// one instance.
/// </summary>
public sealed partial class AutoplayController(IAutoplayHost host)
{
    /// <summary>Maximum number of attempts at a level, and of bots at the same time.</summary>
    public const int BatchAutoplayMax = 100000;
    public const int BatchParallelMax = 1000;

    /// <summary>Raised on any thread when the status text may have changed.</summary>
    public event Action? StatusUpdate;

    public string GetStatus() => BatchRunning is { } batch
        ? $"{Path.GetFileName(batch.LevelBatchRecord?.LevelName)}: Started {batch.LevelAutoplaysStarted}"
        : LoadedReplay != null ? "Playing record" : "";
}
