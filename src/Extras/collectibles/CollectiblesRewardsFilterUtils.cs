using core;
using model.config;
using model.content;

namespace collectibles;

/// <summary>Removes cards from all configured rewards if the album is disabled.</summary>
public static class CollectiblesRewardsFilterUtils
{
    /// <summary>Must be called after the configuration is loaded and before it is used.</summary>
    public static void FilterRewards(ISystemController game)
    {
        if (game.SystemModel.CollectiblesModel.IsActive) return;
        foreach (var reward in RewardModel.AllRewardModels) FilterReward(reward);
    }

    public static void FilterReward(RewardModel reward) =>
        reward.rewards.RemoveAll(static item => item.Type is RewardType.collectible or RewardType.collectible_x_card);
}
