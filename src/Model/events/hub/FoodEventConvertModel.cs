using MessagePack;
using model.content;

namespace model.events.hub;

/// <summary>What the dishes that are left over are worth.</summary>
[MessagePackObject]
public sealed class FoodEventConvertModel
{
    [Key(0)] public float Dividend;
    [Key(1)] public float Degree;
    [Key(2)] public float Divider;
    [Key(3)] public float Rounder;

    /// <summary>By the number of dishes that has to be passed.</summary>
    [Key(4)] public Dictionary<int, RewardModel> RewardsByItemCount = [];

    public List<IReward> GetRewardsByItemCount(int count) =>
        [.. RewardsByItemCount.Where(entry => entry.Key < count).SelectMany(static entry => entry.Value.rewards)];
}

/// <summary>What somebody says while a dish is not ready.</summary>
[MessagePackObject]
public sealed class NonCompleteBubble
{
    [Key(0)] public string? PersonageId;
    [Key(1)] public string? EmotionId;
    [Key(2)] public string? BubbleText;
}
