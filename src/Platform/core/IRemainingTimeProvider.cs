namespace core;

/// <summary>A feature that ends at some time, which icons and windows count down to.</summary>
public interface IRemainingTimeProvider
{
    /// <summary>Milliseconds until the end; 0 or less when it is over.</summary>
    long GetRemainingTime();
}
