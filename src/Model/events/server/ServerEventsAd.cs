using model.config;
using Newtonsoft.Json;

namespace model.events.server;

/// <summary>The player's records of adverts.</summary>
public sealed class ServerEventsAd : BaseModel
{
    [JsonConverter(typeof(ServerEventsAdDataConverter))]
    public List<IServerActiveAdEvent> Active = [];

    public void Update() => ServerActives.Update(Active);
}

/// <summary>Reads each record as the type of its kind.</summary>
public sealed class ServerEventsAdDataConverter() : KindListConverter<IServerActiveAdEvent, ServerEventAdType>("Type")
{
    protected override Type? FindType(ServerEventAdType kind) => kind.GetRecords()?.Player;
}
