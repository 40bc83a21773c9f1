using MessagePack;
using model.config;
using Newtonsoft.Json;

namespace model.events.hub;

/// <summary>The events with a scene of their own, which players enter from the hub.</summary>
[MessagePackObject]
public sealed class HubEventsModel
{
    [Key(0), JsonConverter(typeof(HubEventModelsConverter))]
    public List<BaseHubEventModel> Events = [];

    [Key(1)] public HubBalanceModel Balance = new();

    /// <summary>Returns null if the first event with the id is of another kind.</summary>
    public T? GetProto<T>(string id) where T : BaseHubEventModel => Events.Find(found => found.Id == id) as T;
}

/// <summary>Conditions for the hub.</summary>
[MessagePackObject]
public sealed class HubBalanceModel
{
    [Key(0)] public int SimpleLevelReward;
    [Key(1)] public int HardLevelReward;
    [Key(2)] public int ExtraHardLevelReward;

    /// <summary>The completed level from which the hub exists.</summary>
    [Key(3)] public int AvailableAtLevel;

    [Key(4)] public int PreloadPacksLevel;

    /// <summary>Hours between two announcements.</summary>
    [Key(5)] public int CooldownInHours;

    /// <summary>Content that must be downloaded.</summary>
    [Key(6)] public List<ResourceGroup> PacksId = [];

    [Key(7)] public bool Available;
}

/// <summary>Reads each event as the type of its kind.</summary>
public sealed class HubEventModelsConverter() : KindListConverter<BaseHubEventModel, HubEventType>(nameof(BaseHubEventModel.Type))
{
    protected override Type? FindType(HubEventType kind) => kind.GetRecords()?.Configuration;
}
