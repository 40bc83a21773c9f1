using core;
using model.config;
using model.content;

namespace collectibles;

/// <summary>Without an album nothing that is configured may promise cards.</summary>
public static class CollectiblesRewardsFilterUtils
{
    /// <summary>Called when everything has been read, and before anybody uses it.</summary>
    public static void FilterRewards(ISystemController game)
    {
        if (game.SystemModel.CollectiblesModel.IsActive) return;
        foreach (var reward in RewardModel.AllRewardModels) FilterReward(reward);
    }

    public static void FilterReward(RewardModel reward) =>
        reward.rewards.RemoveAll(static item => item.Type is RewardType.collectible or RewardType.collectible_x_card);
}
