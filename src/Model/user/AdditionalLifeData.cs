using MessagePack;
using model.config;

namespace model.user;

/// <summary>One pool of lives.</summary>
[MessagePackObject]
public sealed class AdditionalLifeData : BaseTimeModel
{
    /// <summary>Device time from which the next life is counted; 0 while the pool is full.</summary>
    [Key(0)] public long LastSpentLifeTimer { get; set; }

    [Key(2)] public int Value;
    [Key(3)] public LifeDataType Type;

    /// <summary>Device time at which a level with this pool was started; 0 if none is running.</summary>
    [Key(4)] public long OpenedLevelTime;

    /// <summary>Lives in addition to the configured maximum.</summary>
    [Key(5)] public int MaxLivesCountAppend;
}
