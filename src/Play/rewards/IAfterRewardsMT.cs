namespace rewards;

/// <summary>Something that a feature shows after the rewards window, such as turning over new cards.</summary>
public interface IAfterRewardsMT
{
    /// <summary>Whether there is anything to show.</summary>
    bool CheckNeedToShowMT();

    /// <summary>Starts to load what it needs.</summary>
    void Preload();

    /// <summary>Completes when it has been closed.</summary>
    Task ShowMT();
}
