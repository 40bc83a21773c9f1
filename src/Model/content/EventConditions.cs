using MessagePack;
using model.config;

namespace model.content;

/// <summary>Conditions for the start of an event or a feature. Negative numbers mean no condition.</summary>
[MessagePackObject]
public sealed class EventConditions : BaseModel
{
    [Key(0)] public string CompletedQuestId = "";
    [Key(1)] public int CompletedLevel = -1;

    /// <summary>Content that must be downloaded.</summary>
    [Key(2)] public List<ResourceGroup> PacksId = [];

    [Key(3)] public CompletedEvent? CompletedEvent;

    /// <summary>Number of levels that must be left.</summary>
    [Key(4)] public int AvailableLevelCount = -1;

    /// <summary>Start of a regular schedule in server time. If it is not set, the device's clock is used.</summary>
    [Key(5)] public long StartServerTimestamp = -1;

    /// <summary>Number of cards that must still be missing.</summary>
    [Key(7)] public int AvailableCollectibles = -1;

    /// <summary>The highest completed level.</summary>
    [Key(8)] public int LevelLimit = -1;

    [Key(9)] public int PurchasesLimit = -1;

    /// <summary>Number of times that a world scene must have been shown in this run.</summary>
    [Key(10)] public int MetaOpeningCount = -1;

    /// <summary>Number of medals that the battle pass must have room for, and the minutes that it must still last.</summary>
    [Key(11)] public int AvailableBattlePassItems = -1;
    [Key(13)] public int AvailableBattlePassDurationMin = -1;

    [Key(12)] public bool InClan;

    /// <summary>The highest completed level, for features other than events.</summary>
    [Key(14)] public int MaxLevel = -1;

    public bool IsByServerTime() => StartServerTimestamp >= 0;

    public bool IsByLocalTime() => !IsByServerTime();

    public long GetCurrentTime() => IsByServerTime() ? systemModel.ServerTime : systemModel.LocalTime;
}

/// <summary>An event that must have ended for good, at least this many hours ago.</summary>
[MessagePackObject]
public sealed class CompletedEvent
{
    [Key(1)] public string stageId = "";
    [Key(2)] public long timeOffsetHour;
}
