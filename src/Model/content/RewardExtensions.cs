using model.config;

namespace model.content;

/// <summary>What the windows that show rewards do with their items. Sums are items of their own: rewards stay as configured.</summary>
public static class RewardExtensions
{
    /// <summary>An x stands before the amount.</summary>
    public static bool NeedsX(this RewardType type) => type != RewardType.money && !type.IsTimingReward();

    /// <summary>The amount is a duration.</summary>
    public static bool IsTimingReward(this RewardType type) =>
        type is RewardType.endlessLive or RewardType.endlessStart_Booster or RewardType.rewards_multiplier;

    public static bool IsMainReward(this RewardType type) => RewardPriorities.MAIN_REWARDS.Contains(type);

    public static bool NeedsShowCount(this RewardType type) =>
        !type.IsMainReward() || RewardPriorities.MAIN_REWARDS_NEED_SHOW_COUNT.Contains(type);

    public static bool NeedShowByTooltip(this RewardType type) => !RewardPriorities.DONT_SHOW_IN_TOOLTIP.Contains(type);

    /// <summary>An item for each thing, with what all items of it add up to, the last thing first.</summary>
    public static List<IReward> Collapse(this IReadOnlyList<IReward> rewards) => CombineRewards(rewards.Reverse());

    /// <summary>The first item, with the second added to it when both are the same thing.</summary>
    public static IReward Concat(this IReward r1, IReward r2)
    {
        var sum = r1.Copy();
        if (r2.SubType == r1.SubType) sum.Value += r2.Value;
        return sum;
    }

    /// <summary>An item for each thing, with what all items of it add up to, the first thing first.</summary>
    public static List<IReward> CombineRewards(this IEnumerable<IReward> rewards)
    {
        var combined = new OrderedDictionary<string, IReward>();
        foreach (var reward in rewards)
            if (combined.TryGetValue(reward.SubType, out var sum)) sum.Value += reward.Value;
            else combined.Add(reward.SubType, reward.Copy());
        return [.. combined.Values];
    }

    /// <summary>Changes the given items: copy what belongs to the configuration.</summary>
    public static void MultiplyByValue(this List<IReward> rewards, int value)
    {
        foreach (var reward in rewards) reward.Value *= value;
    }

    public static List<IReward> SortByPriorityMainRewards(this IEnumerable<IReward> rewards) => [.. rewards.Order(MainRewardsSorter.Instance)];

    public static List<IReward> SortByPriorityAdditionalRewards(this IEnumerable<IReward> rewards) =>
        [.. rewards.Order(AdditionalRewardsSorter.Instance)];
}
