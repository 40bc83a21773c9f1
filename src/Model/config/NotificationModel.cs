using MessagePack;
using model.content;

namespace model.config;

[MessagePackObject]
public sealed class NotificationModel : BaseModel
{
    [Key(0)] public NotificationSettings? settings;
}

/// <summary>Messages to players who are away, and when to ask for permission to send them.</summary>
[MessagePackObject]
public sealed class NotificationSettings
{
    /// <summary>Completed levels; beyond the last, every <see cref="repeatRequestLevelCount"/> levels.</summary>
    [Key(0)] public List<int> levelsForRequest = [];

    [Key(1)] public int repeatRequestLevelCount;
    [Key(2)] public string smallIcon = "";
    [Key(3)] public string largeIcon = "";
    [Key(4)] public bool isActive;
    [Key(5)] public int minimalOffsetHour;

    /// <summary>Passed on to the push service.</summary>
    [Key(6)] public string abTestTag = "";

    [Key(7)] public bool needToShowRequestWindow;
    [Key(8)] public RewardModel? rewardModel;
}
