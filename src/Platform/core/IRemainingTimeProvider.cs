namespace core;

/// <summary>A feature with an end time, for countdowns in icons and windows.</summary>
public interface IRemainingTimeProvider
{
    /// <summary>Returns milliseconds until the end; 0 or less if it is over.</summary>
    long GetRemainingTime();
}
