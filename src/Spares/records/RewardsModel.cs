using MessagePack;
using model.config;
using model.content;

namespace spares.records;

/// <summary>Rewards paid day by day, each day's in parts.</summary>
[MessagePackObject]
public sealed class RewardsModel : BaseModel
{
    [Key(0)] public List<DayRewardsModel> DayRewards = [];

    public int GetDayParts(int day) => DayRewards[day].parts.Count;

    public DayRewardsModel? GetDayRewards(int day) => DayRewards.ElementAtOrDefault(day);

    /// <summary>Returns the first part with the id, with its day and its position in that day; (0, 0, null) if there is none.</summary>
    public (int Day, int Part, DayRewardModel? Reward) GetReward(string id)
    {
        for (int day = 0; day < DayRewards.Count; day++)
            if (DayRewards[day].parts.FindIndex(reward => reward.id == id) is var part and >= 0)
                return (day, part, DayRewards[day].parts[part]);
        return (0, 0, null);
    }
}

[MessagePackObject]
public sealed class DayRewardsModel : BaseModel
{
    [Key(0)] public List<DayRewardModel> parts = [];
}

/// <summary>A reward with the progress that is required for it.</summary>
[MessagePackObject]
public sealed class DayRewardModel : RewardModel
{
    [Key(2)] public int targetProgress;
}
