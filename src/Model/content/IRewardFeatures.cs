using model.config;

namespace model.content;

/// <summary>Features of the running game that handle certain rewards. Missing features accept nothing.</summary>
public interface IRewardFeatures
{
    /// <summary>Whether there is a current battle pass with room for medals.</summary>
    bool CanTakeMedals { get; }

    /// <summary>Returns false without a current battle pass.</summary>
    bool TakeMedals(int count, bool needToShowWindow, bool needIncreaseLastReceived);

    /// <summary>Whether the player has an album.</summary>
    bool CanTakeCards { get; }

    void AddHubKeys(int count, RewardSource source);

    /// <summary>Runs in the background.</summary>
    void OpenProfileIcon(string iconId);

    /// <summary>Runs in the background.</summary>
    void GiveClanReward(int rewardId);

    /// <summary>Returns the player's record of the running event, if rewards can reach it.</summary>
    IContainsEventIdRewardItem? FindEvent(string eventId);
}

/// <summary>An event that handles its own packs.</summary>
public interface IContainsEventIdRewardItem
{
    void Process(string packId);
}
