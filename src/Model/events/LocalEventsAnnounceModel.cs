using MessagePack;
using model.config;
using Newtonsoft.Json;

namespace model.events;

/// <summary>Icons that announce features before the player reaches them.</summary>
[MessagePackObject]
public sealed class LocalEventsAnnounceModel : BaseModel
{
    [Key(0)] public List<BaseLocalEventAnnounceModel> events = [];
    [Key(1)] public bool isAvailable;
}

/// <summary>The announcement of an event or another feature.</summary>
[MessagePackObject]
public sealed class BaseLocalEventAnnounceModel : BaseModel
{
    [Key(0)] public LocalEventType eventType;
    [Key(1)] public AnnounceEntity entityType;
    [Key(2)] public string iconName = "";

    /// <summary>The completed level from which it is shown.</summary>
    [Key(3)] public int availableAtLevel;

    /// <summary>The completed level from which the feature itself exists, which ends the announcement.</summary>
    [Key(4)] public int availableToLevel;

    [Key(5)] public ResourceGroup resourceGroup;

    /// <summary>The window that a tap on the icon opens.</summary>
    [Key(6)] public Window openOnTapWindow;

    /// <summary>The completed level from which the window opens automatically, once.</summary>
    [Key(7)] public int levelToShowAnnounceWindow;

    [Key(8)] public Window announceWindow;

    /// <summary>The level number for the player.</summary>
    [IgnoreMember, JsonIgnore] public string AvailableToLevelText => (availableToLevel + 1).ToString();
}

public enum AnnounceEntity
{
    None = 0,
    HubEvents = 1,
    DailyQuests = 2,
    BattlePass = 3,
}
