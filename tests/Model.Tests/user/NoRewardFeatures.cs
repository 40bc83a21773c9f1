/*
 * Gives StateTest an IRewardFeatures that accepts nothing: its checks and TakeMedals return false,
 * FindEvent finds no event, and the remaining methods have no effect.
 */
using model.config;
using model.content;

namespace tests.user;

/// <summary>A game without features that receive rewards.</summary>
sealed class NoRewardFeatures : IRewardFeatures
{
    public bool CanTakeMedals => false;
    public bool CanTakeCards => false;
    public bool TakeMedals(int count, bool needToShowWindow, bool needIncreaseLastReceived) => false;
    public void AddHubKeys(int count, RewardSource source) { }
    public void OpenProfileIcon(string iconId) { }
    public void GiveClanReward(int rewardId) { }
    public IContainsEventIdRewardItem? FindEvent(string eventId) => null;
}
