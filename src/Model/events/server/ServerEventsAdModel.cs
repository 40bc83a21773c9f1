using MessagePack;
using model.config;
using Newtonsoft.Json;

namespace model.events.server;

/// <summary>The adverts of clan events.</summary>
[MessagePackObject]
public sealed class ServerEventsAdModel
{
    [Key(0), JsonConverter(typeof(ServerEventAdModelsConverter))]
    public List<ServerEventAdModelBase> Events = [];

    /// <summary>Returns null if the first advert with the id is of another kind.</summary>
    public T? GetBy<T>(string id) where T : ServerEventAdModelBase => Events.Find(found => found.Id == id) as T;
}

/// <summary>Reads each configuration as the type of its kind.</summary>
public sealed class ServerEventAdModelsConverter() : KindListConverter<ServerEventAdModelBase, ServerEventAdType>(nameof(ServerEventAdModelBase.Type))
{
    protected override Type? FindType(ServerEventAdType kind) => kind.GetRecords()?.Configuration;
}
