using core;
using model.config;
using model.content;

namespace game.flow;

/// <summary>Hands rewards to the features that take them. A reward of one that does not run is reported and lost.</summary>
public sealed class RewardFeatures : IRewardFeatures
{
    readonly CustomDebug.Logger _logger = CustomDebug.RegisterLogger("reward_logger");

    public bool CanTakeMedals => false;

    public bool TakeMedals(int count, bool needToShowWindow, bool needIncreaseLastReceived) => false;
    public void AddSkillLevel(int count) => Report("skill levels");
    public void AddHubKeys(int count, RewardSource source) => Report("keys");
    public void OpenProfileIcon(string iconId) => Report($"the profile icon {iconId}");
    public void GiveClanReward(int rewardId) => Report($"the clan reward {rewardId}");
    public IContainsEventIdRewardItem? FindEvent(string eventId) =>
        BaseController.SystemController.User.newEvents.Active.FirstOrDefault(active => active.GetProto()?.Id == eventId) as IContainsEventIdRewardItem;

    void Report(string reward) => _logger.LogWarn($"Nothing takes {reward}");
}
