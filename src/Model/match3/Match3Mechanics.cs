using MessagePack;

namespace match3.model;

/// <summary>The value of destroying or collecting something, by mechanic and grade.</summary>
[MessagePackObject]
public sealed class Match3Mechanics
{
    [Key(0)] public Dictionary<LevelData.Mechanics, List<int>>? Weights { get; set; }

    /// <summary>Returns the last weight for a grade beyond the list.</summary>
    public int GetWeight(LevelData.Mechanics mechanic, int grade)
    {
        if (Weights == null || !Weights.TryGetValue(mechanic, out var weights) || weights.Count == 0) return 0;
        return weights[Math.Clamp(grade - 1, 0, weights.Count - 1)];
    }
}
