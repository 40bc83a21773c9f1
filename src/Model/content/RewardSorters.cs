/*
 * Orders rewards by their rank in the lists of RewardPriorities. Both sorters deal with null
 * first, then hand the two kinds and a list to the shared generic Compare. AdditionalRewardsSorter
 * goes on to the booster type when the kinds are equal.
 */
using model.content.boosters;

namespace model.content;

/// <summary>Sorts items by a list of priorities. Unlisted kinds come last.</summary>
public abstract class BaseMainRewardsSorter : IComparer<IReward>
{
    public abstract int Compare(IReward? x, IReward? y);

    protected static int Compare<T>(T x, T y, IReadOnlyList<T> priorities) => GetRank(x, priorities).CompareTo(GetRank(y, priorities));

    /// <summary>
    /// The rank is the first matching index, or int.MaxValue without a match. Among the additional
    /// rewards money gives 0 and booster 3, while two unlisted kinds tie.
    /// </summary>
    static int GetRank<T>(T item, IReadOnlyList<T> priorities)
    {
        for (int i = 0; i < priorities.Count; i++)
            if (EqualityComparer<T>.Default.Equals(priorities[i], item)) return i;
        return int.MaxValue;
    }
}

public sealed class MainRewardsSorter : BaseMainRewardsSorter
{
    public static readonly MainRewardsSorter Instance = new();

    /// <summary>
    /// As false sorts before true, null comes before a reward, and two nulls are equal.
    /// </summary>
    public override int Compare(IReward? x, IReward? y) =>
        x == null || y == null ? (x != null).CompareTo(y != null) : Compare(x.Type, y.Type, RewardPriorities.MAIN_REWARD_PRIORITIES);
}

/// <summary>Also orders boosters of one kind among themselves.</summary>
public sealed class AdditionalRewardsSorter : BaseMainRewardsSorter
{
    public static readonly AdditionalRewardsSorter Instance = new();

    public override int Compare(IReward? x, IReward? y)
    {
        if (x == null || y == null) return (x != null).CompareTo(y != null);
        if (x.Type != y.Type) return Compare(x.Type, y.Type, RewardPriorities.ADDITIONAL_REWARD_PRIORITIES);
        // The kinds are equal here, so x alone can choose the list for both.
        return (x, y) is (IHaveTYPEReward first, IHaveTYPEReward second)
            ? Compare(first.BoosterType, second.BoosterType, GetBoosterPriorities(x))
            : 0;
    }

    static IReadOnlyList<TYPE> GetBoosterPriorities(IReward booster) => booster is GamefieldBoosterRewardItem
        ? RewardPriorities.GAME_FIELD_BOOSTERS_PRIORITIES
        : RewardPriorities.START_BOOSTERS_PRIORITIES;
}
