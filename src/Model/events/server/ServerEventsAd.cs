using model.config;
using Newtonsoft.Json;

namespace model.events.server;

/// <summary>The adverts that the player sees.</summary>
public sealed class ServerEventsAd : BaseModel
{
    [JsonConverter(typeof(ServerEventsAdDataConverter))]
    public List<IServerActiveAdEvent> Active = [];

    public void Update() => ServerActives.Update(Active);
}

/// <summary>Reads each record as its kind's.</summary>
public sealed class ServerEventsAdDataConverter() : KindListConverter<IServerActiveAdEvent, ServerEventAdType>("Type")
{
    protected override Type? FindType(ServerEventAdType kind) => kind.GetRecords()?.Player;
}
