using MessagePack;
using model.config;

namespace model.content;

/// <summary>Rewards for players who come back after some days.</summary>
[MessagePackObject]
public sealed class ReturnRewardsModel : BaseModel
{
    [Key(0)] public bool available;
    [Key(1)] public int timeLimitForCheckInSeconds;

    /// <summary>The first that fits counts.</summary>
    [Key(2)] public List<ReturnRewardsModelByDays> returnRewardsModelByDays = [];
}

/// <summary>The reward for so many whole days, both ends included.</summary>
[MessagePackObject]
public sealed class ReturnRewardsModelByDays : BaseModel
{
    [Key(0)] public int min;
    [Key(1)] public int max;
    [Key(2)] public RewardModel? reward;
}
