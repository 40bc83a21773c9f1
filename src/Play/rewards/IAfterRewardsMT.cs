namespace rewards;

/// <summary>What a feature shows when the rewards window has closed, such as new cards that turn over.</summary>
public interface IAfterRewardsMT
{
    /// <summary>There is something to show.</summary>
    bool CheckNeedToShowMT();

    /// <summary>Begins to load what it needs.</summary>
    void Preload();

    /// <summary>Ends when it has been closed.</summary>
    Task ShowMT();
}
