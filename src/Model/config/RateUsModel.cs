using MessagePack;

namespace model.config;

/// <summary>When players are asked to rate the game.</summary>
[MessagePackObject]
public sealed class RateUsModel
{
    /// <summary>Completed levels; beyond the last, every <see cref="LevelRepeatCount"/> levels.</summary>
    [Key(0)] public List<int> LevelsCondition = [];

    [Key(1)] public List<string> QuestsCondition = [];
    [Key(2)] public int StarsCondition;
    [Key(3)] public long WaitTime;
    [Key(4)] public List<int> WEB_AddToBookmarksLevelsCondition = [];
    [Key(5)] public int LevelRepeatCount;
    [Key(6)] public bool IsActive;
}
