using MessagePack;
using model.config;
using Newtonsoft.Json;

namespace model.events;

/// <summary>The icons that promise features the player has not reached yet.</summary>
[MessagePackObject]
public sealed class LocalEventsAnnounceModel : BaseModel
{
    [Key(0)] public List<BaseLocalEventAnnounceModel> events = [];
    [Key(1)] public bool isAvailable;
}

/// <summary>A promise: of an event, or of another feature.</summary>
[MessagePackObject]
public sealed class BaseLocalEventAnnounceModel : BaseModel
{
    [Key(0)] public LocalEventType eventType;
    [Key(1)] public AnnounceEntity entityType;
    [Key(2)] public string iconName = "";

    /// <summary>The highest completed level from which it is made.</summary>
    [Key(3)] public int availableAtLevel;

    /// <summary>The one at which the feature itself is there.</summary>
    [Key(4)] public int availableToLevel;

    [Key(5)] public ResourceGroup resourceGroup;

    /// <summary>Opened by a tap on the icon.</summary>
    [Key(6)] public Window openOnTapWindow;

    /// <summary>From this level on, the window opens by itself once.</summary>
    [Key(7)] public int levelToShowAnnounceWindow;

    [Key(8)] public Window announceWindow;

    /// <summary>The level as players count it.</summary>
    [IgnoreMember, JsonIgnore] public string AvailableToLevelText => (availableToLevel + 1).ToString();
}

public enum AnnounceEntity
{
    None = 0,
    HubEvents = 1,
    DailyQuests = 2,
    BattlePass = 3,
}
