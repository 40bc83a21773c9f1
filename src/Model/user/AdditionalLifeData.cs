using MessagePack;
using model.config;

namespace model.user;

/// <summary>One pool of lives.</summary>
[MessagePackObject]
public sealed class AdditionalLifeData : BaseTimeModel
{
    /// <summary>Device time from which the next life counts; 0 while the pool is full.</summary>
    [Key(0)] public long LastSpentLifeTimer { get; set; }

    [Key(2)] public int Value;
    [Key(3)] public LifeDataType Type;

    /// <summary>Device time at which a level of this pool was opened; 0 while none is.</summary>
    [Key(4)] public long OpenedLevelTime;

    /// <summary>Lives beyond the configured maximum.</summary>
    [Key(5)] public int MaxLivesCountAppend;
}
