using MessagePack;
using model.config;
using Newtonsoft.Json;

namespace model.events.local;

/// <summary>Events and sales that each player has separately.</summary>
[MessagePackObject]
public sealed class LocalEventsModel
{
    [Key(0), JsonConverter(typeof(EventModelsConverter))]
    public List<BaseLocalEventModel> Events = [];

    /// <summary>Returns null if the first event with the id is of another kind.</summary>
    public T? GetProto<T>(string id) where T : BaseLocalEventModel => Events.Find(found => found.Id == id) as T;
}

/// <summary>Reads each configuration as the type of its kind. Existing ones are updated by position.</summary>
public sealed class EventModelsConverter() : KindListConverter<BaseLocalEventModel, LocalEventType>(nameof(BaseLocalEventModel.Type), fillsItems: true)
{
    protected override Type? FindType(LocalEventType kind) => kind.GetRecords()?.Configuration;
}
