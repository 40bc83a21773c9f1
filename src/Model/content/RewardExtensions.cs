using model.config;

namespace model.content;

/// <summary>Helpers for windows that show rewards. Sums are new items, so configured rewards never change.</summary>
public static class RewardExtensions
{
    /// <summary>Whether the amount is shown with an x.</summary>
    public static bool NeedsX(this RewardType type) => type != RewardType.money && !type.IsTimingReward();

    /// <summary>Whether the amount is a duration.</summary>
    public static bool IsTimingReward(this RewardType type) =>
        type is RewardType.endlessLive or RewardType.endlessStart_Booster or RewardType.rewards_multiplier;

    public static bool IsMainReward(this RewardType type) => RewardPriorities.MAIN_REWARDS.Contains(type);

    public static bool NeedsShowCount(this RewardType type) =>
        !type.IsMainReward() || RewardPriorities.MAIN_REWARDS_NEED_SHOW_COUNT.Contains(type);

    public static bool NeedShowByTooltip(this RewardType type) => !RewardPriorities.DONT_SHOW_IN_TOOLTIP.Contains(type);

    /// <summary>Combines equal items into one each, in reverse order.</summary>
    public static List<IReward> Collapse(this IReadOnlyList<IReward> rewards) => CombineRewards(rewards.Reverse());

    /// <summary>Returns the first item, with the second added if they are equal.</summary>
    public static IReward Concat(this IReward r1, IReward r2)
    {
        var sum = r1.Copy();
        if (r2.SubType == r1.SubType) sum.Value += r2.Value;
        return sum;
    }

    /// <summary>Combines equal items into one each, in their order.</summary>
    public static List<IReward> CombineRewards(this IEnumerable<IReward> rewards)
    {
        var combined = new OrderedDictionary<string, IReward>();
        foreach (var reward in rewards)
            if (combined.TryGetValue(reward.SubType, out var sum)) sum.Value += reward.Value;
            else combined.Add(reward.SubType, reward.Copy());
        return [.. combined.Values];
    }

    /// <summary>Changes the given items, so copy items of the configuration first.</summary>
    public static void MultiplyByValue(this List<IReward> rewards, int value)
    {
        foreach (var reward in rewards) reward.Value *= value;
    }

    public static List<IReward> SortByPriorityMainRewards(this IEnumerable<IReward> rewards) => [.. rewards.Order(MainRewardsSorter.Instance)];

    public static List<IReward> SortByPriorityAdditionalRewards(this IEnumerable<IReward> rewards) =>
        [.. rewards.Order(AdditionalRewardsSorter.Instance)];
}
