using MessagePack;
using model.config;
using Newtonsoft.Json;

namespace model.events.local;

/// <summary>The events and sales that each player has alone.</summary>
[MessagePackObject]
public sealed class LocalEventsModel
{
    [Key(0), JsonConverter(typeof(EventModelsConverter))]
    public List<BaseLocalEventModel> Events = [];

    /// <summary>Null when the first event with the id is of another kind, too.</summary>
    public T? GetProto<T>(string id) where T : BaseLocalEventModel => Events.Find(found => found.Id == id) as T;
}

/// <summary>Reads each configuration as its kind's. Those that are loaded already are changed in place, by their position.</summary>
public sealed class EventModelsConverter() : KindListConverter<BaseLocalEventModel, LocalEventType>(nameof(BaseLocalEventModel.Type), fillsItems: true)
{
    protected override Type? FindType(LocalEventType kind) => kind.GetRecords()?.Configuration;
}
