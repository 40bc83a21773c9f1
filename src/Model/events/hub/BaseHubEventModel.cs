using MessagePack;
using model.config;
using Newtonsoft.Json;

namespace model.events.hub;

/// <summary>The configuration of a hub event, which consists of consecutive stages.</summary>
[Union(0, typeof(FoodEventModel))]
[Union(1, typeof(NarrativeEventModel))]
public abstract class BaseHubEventModel : BaseEventModel
{
    /// <summary>The kind of event, which determines its controller and the player's record.</summary>
    [Key(2)] public HubEventType Type;

    [Key(3), JsonConverter(typeof(HubEventStagesConverter))]
    public List<HubEventStage> Stages = [];

    public HubEventType GetEventType() => Type;

    /// <summary>Returns null after the last one, or if the stage is of another kind.</summary>
    public T? GetStage<T>(int index) where T : HubEventStage => Stages.ElementAtOrDefault(index) as T;
}

/// <summary>Reads each stage as the type of its kind. Existing stages are updated by position.</summary>
public sealed class HubEventStagesConverter() : KindListConverter<HubEventStage, HubEventType>(nameof(HubEventStage.Type), fillsItems: true)
{
    protected override Type? FindType(HubEventType kind) => kind.GetRecords()?.Stage;
}
