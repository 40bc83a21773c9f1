using MessagePack;
using model.config;
using Newtonsoft.Json;

namespace model.events.hub;

/// <summary>An event of the hub: one stage after the other.</summary>
[Union(0, typeof(FoodEventModel))]
[Union(1, typeof(NarrativeEventModel))]
public abstract class BaseHubEventModel : BaseEventModel
{
    /// <summary>Chooses the event's controller and the player's record.</summary>
    [Key(2)] public HubEventType Type;

    [Key(3), JsonConverter(typeof(HubEventStagesConverter))]
    public List<HubEventStage> Stages = [];

    public HubEventType GetEventType() => Type;

    /// <summary>Null after the last one, and when the stage is of another kind.</summary>
    public T? GetStage<T>(int index) where T : HubEventStage => Stages.ElementAtOrDefault(index) as T;
}

/// <summary>Reads each stage as its kind's. Those that are loaded already are changed in place, by their position.</summary>
public sealed class HubEventStagesConverter() : KindListConverter<HubEventStage, HubEventType>(nameof(HubEventStage.Type), fillsItems: true)
{
    protected override Type? FindType(HubEventType kind) => kind.GetRecords()?.Stage;
}
