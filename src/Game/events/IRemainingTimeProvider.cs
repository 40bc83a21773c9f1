namespace events;

/// <summary>Something that ends.</summary>
public interface IRemainingTimeProvider
{
    /// <summary>Milliseconds.</summary>
    long GetRemainingTime();
}
