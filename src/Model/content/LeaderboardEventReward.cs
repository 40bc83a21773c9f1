using MessagePack;

namespace model.content;

/// <summary>The reward for a range of places, or of scores for stages. Both limits are included.</summary>
[MessagePackObject]
public sealed class LeaderboardEventReward
{
    [Key(0)] public int min;
    [Key(1)] public int max;
    [Key(2)] public RewardModel? rewardModel;

    public bool Contains(int place) => min <= place && place <= max;
}
