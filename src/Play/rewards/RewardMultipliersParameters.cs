using model.content;

namespace rewards;

/// <summary>A reward that grows with something the player does, and may have grown already.</summary>
/// <param name="OldRewardValues">How much there was of each thing before.</param>
/// <param name="RewardsImproveActive">It has grown.</param>
/// <param name="MultiplierValue">How many times as much there is now.</param>
public sealed record RewardMultipliersParameters(IReadOnlyDictionary<IReward, int> OldRewardValues, bool RewardsImproveActive, int MultiplierValue)
{
    /// <summary>The player would rather do something for more.</summary>
    public Action? Improve { get; init; }

    /// <summary>Null for what has not grown.</summary>
    public int? GetOldValue(IReward reward) => RewardsImproveActive && OldRewardValues.Any(old => old.Key.SubType == reward.SubType)
        ? OldRewardValues.Where(old => old.Key.SubType == reward.SubType).Sum(static old => old.Value)
        : null;
}
