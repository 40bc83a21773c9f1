using MessagePack;
using model.config;

namespace model.content;

/// <summary>Rewards for players who return after some days.</summary>
[MessagePackObject]
public sealed class ReturnRewardsModel : BaseModel
{
    [Key(0)] public bool available;
    [Key(1)] public int timeLimitForCheckInSeconds;

    /// <summary>The first match is used.</summary>
    [Key(2)] public List<ReturnRewardsModelByDays> returnRewardsModelByDays = [];
}

/// <summary>The reward for a range of whole days, both limits included.</summary>
[MessagePackObject]
public sealed class ReturnRewardsModelByDays : BaseModel
{
    [Key(0)] public int min;
    [Key(1)] public int max;
    [Key(2)] public RewardModel? reward;
}
