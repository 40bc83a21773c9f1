using MessagePack;
using model.content;

namespace spares.records;

/// <summary>The value of leftover food.</summary>
[MessagePackObject]
public sealed class FoodEventConvertModel
{
    [Key(0)] public float Dividend;
    [Key(1)] public float Degree;
    [Key(2)] public float Divider;
    [Key(3)] public float Rounder;

    /// <summary>The rewards by the number of dishes that must be exceeded.</summary>
    [Key(4)] public Dictionary<int, RewardModel> RewardsByItemCount = [];

    public List<IReward> GetRewardsByItemCount(int count) =>
        [.. RewardsByItemCount.Where(entry => entry.Key < count).SelectMany(static entry => entry.Value.rewards)];
}

/// <summary>A remark about a dish that is not ready.</summary>
[MessagePackObject]
public sealed class NonCompleteBubble
{
    [Key(0)] public string? PersonageId;
    [Key(1)] public string? EmotionId;
    [Key(2)] public string? BubbleText;
}
