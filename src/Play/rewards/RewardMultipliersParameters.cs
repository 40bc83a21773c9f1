using model.content;

namespace rewards;

/// <summary>A reward that the player can increase, or has already increased.</summary>
/// <param name="OldRewardValues">The previous amounts.</param>
/// <param name="RewardsImproveActive">Whether it was increased.</param>
/// <param name="MultiplierValue">The factor by which it was increased.</param>
public sealed record RewardMultipliersParameters(IReadOnlyDictionary<IReward, int> OldRewardValues, bool RewardsImproveActive, int MultiplierValue)
{
    /// <summary>Called when the player wants to increase the reward.</summary>
    public Action? Improve { get; init; }

    /// <summary>Returns null for rewards that were not increased.</summary>
    public int? GetOldValue(IReward reward) => RewardsImproveActive && OldRewardValues.Any(old => old.Key.SubType == reward.SubType)
        ? OldRewardValues.Where(old => old.Key.SubType == reward.SubType).Sum(static old => old.Value)
        : null;
}
