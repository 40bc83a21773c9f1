using MessagePack;
using model.config;
using Newtonsoft.Json;

namespace model.events.server;

/// <summary>Events that many players share, in the order in which they are joined.</summary>
[MessagePackObject]
public sealed class ServerEventsModel
{
    [Key(0), JsonConverter(typeof(ServerEventModelsConverter))]
    public List<ServerEventModelBase> Events = [];

    /// <summary>Returns null if the first event with the id is of another kind.</summary>
    public T? GetBy<T>(string id) where T : ServerEventModelBase => Events.Find(found => found.Id == id) as T;
}

/// <summary>Reads each configuration as the type of its kind.</summary>
public sealed class ServerEventModelsConverter() : KindListConverter<ServerEventModelBase, ServerEventType>(nameof(ServerEventModelBase.Type))
{
    protected override Type? FindType(ServerEventType kind) => kind.GetRecords()?.Configuration;
}
