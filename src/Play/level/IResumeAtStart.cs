namespace level;

/// <summary>A feature that needs a while after the start of the game to continue where the player stopped.</summary>
public interface IResumeAtStart
{
    /// <summary>Completes when wins count for the feature again.</summary>
    Task Resumed { get; }
}
