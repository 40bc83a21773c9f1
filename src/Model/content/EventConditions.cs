using MessagePack;
using model.config;

namespace model.content;

/// <summary>When something may begin. A number below 0 asks for nothing.</summary>
[MessagePackObject]
public sealed class EventConditions : BaseModel
{
    [Key(0)] public string CompletedQuestId = "";
    [Key(1)] public int CompletedLevel = -1;

    /// <summary>Content that has to be there.</summary>
    [Key(2)] public List<ResourceGroup> PacksId = [];

    [Key(3)] public CompletedEvent? CompletedEvent;

    /// <summary>Levels that have to be left.</summary>
    [Key(4)] public int AvailableLevelCount = -1;

    /// <summary>The origin of a grid of server time; without it, the device's clock counts.</summary>
    [Key(5)] public long StartServerTimestamp = -1;

    /// <summary>Cards that have to be left to collect.</summary>
    [Key(7)] public int AvailableCollectibles = -1;

    /// <summary>The highest completed level.</summary>
    [Key(8)] public int LevelLimit = -1;

    [Key(9)] public int PurchasesLimit = -1;

    /// <summary>How often a world scene has to have been shown in this run.</summary>
    [Key(10)] public int MetaOpeningCount = -1;

    /// <summary>Medals that the battle pass has to have room for, with so many minutes left.</summary>
    [Key(11)] public int AvailableBattlePassItems = -1;
    [Key(13)] public int AvailableBattlePassDurationMin = -1;

    [Key(12)] public bool InClan;

    /// <summary>The highest completed level, for features other than events.</summary>
    [Key(14)] public int MaxLevel = -1;

    public bool IsByServerTime() => StartServerTimestamp >= 0;

    public bool IsByLocalTime() => !IsByServerTime();

    public long GetCurrentTime() => IsByServerTime() ? systemModel.ServerTime : systemModel.LocalTime;
}

/// <summary>An event that has to be over for good, for so many hours.</summary>
[MessagePackObject]
public sealed class CompletedEvent
{
    [Key(1)] public string stageId = "";
    [Key(2)] public long timeOffsetHour;
}
