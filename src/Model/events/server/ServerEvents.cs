using model.config;
using Newtonsoft.Json;

namespace model.events.server;

/// <summary>The server events that the player has joined.</summary>
public sealed class ServerEvents : BaseModel
{
    [JsonConverter(typeof(ServerEventsDataConverter))]
    public List<IServerActiveEvent> Active = [];

    public List<string> Completed = [];
    public List<CompletedEventData> CompletedData = [];

    public void Update() => ServerActives.Update(Active);
}

/// <summary>Reads each record as the type of its kind.</summary>
public sealed class ServerEventsDataConverter() : KindListConverter<IServerActiveEvent, ServerEventType>("Type")
{
    protected override Type? FindType(ServerEventType kind) => kind.GetRecords()?.Player;
}
