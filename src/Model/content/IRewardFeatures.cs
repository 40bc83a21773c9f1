using model.config;

namespace model.content;

/// <summary>The features of the running game that take rewards of their own. One that is not there takes nothing.</summary>
public interface IRewardFeatures
{
    /// <summary>The battle pass runs and has room for medals.</summary>
    bool CanTakeMedals { get; }

    /// <summary>False while no battle pass runs.</summary>
    bool TakeMedals(int count, bool needToShowWindow, bool needIncreaseLastReceived);

    /// <summary>The player has an album to put cards into.</summary>
    bool CanTakeCards { get; }

    void AddHubKeys(int count, RewardSource source);

    /// <summary>Goes on by itself.</summary>
    void OpenProfileIcon(string iconId);

    /// <summary>Goes on by itself.</summary>
    void GiveClanReward(int rewardId);

    /// <summary>The player's record of the running event, when rewards can reach it.</summary>
    IContainsEventIdRewardItem? FindEvent(string eventId);
}

/// <summary>An event that knows what to do with its packs.</summary>
public interface IContainsEventIdRewardItem
{
    void Process(string packId);
}
