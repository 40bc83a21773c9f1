namespace match3.rules.autoplay;

/// <summary>
/// The tools of the testers: keeps records of the last two games on the screen, shows recorded games again, and lets
/// batches of bots measure levels. An application has one.
/// </summary>
public sealed partial class AutoplayController(IAutoplayHost host)
{
    /// <summary>The most attempts at a level, and bots at a time, that a caller may ask for.</summary>
    public const int BatchAutoplayMax = 100000;
    public const int BatchParallelMax = 1000;

    /// <summary>The status text may have changed. Raised on any thread.</summary>
    public event Action? StatusUpdate;

    public string GetStatus() => BatchRunning is { } batch
        ? $"{Path.GetFileName(batch.LevelBatchRecord?.LevelName)}: Started {batch.LevelAutoplaysStarted}"
        : LoadedReplay != null ? "Playing record" : "";
}
