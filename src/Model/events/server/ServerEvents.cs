using model.config;
using Newtonsoft.Json;

namespace model.events.server;

/// <summary>The server events that the player has joined.</summary>
public sealed class ServerEvents : BaseModel
{
    [JsonConverter(typeof(ServerEventsDataConverter))]
    public List<IServerActiveEvent> Active = [];

    /// <summary>
    /// Joined events that the servers do not know, because a clock was or is wrong, or because the player has changed the servers. They continue when the
    /// servers know them.
    /// </summary>
    [JsonConverter(typeof(ServerEventsDataConverter))]
    public List<IServerActiveEvent> Future = [];

    public List<string> Completed = [];
    public List<CompletedEventData> CompletedData = [];

    public void Update()
    {
        ServerActives.Update(Active);
        ServerActives.Update(Future);
    }
}

/// <summary>Reads each record as the type of its kind.</summary>
public sealed class ServerEventsDataConverter() : KindListConverter<IServerActiveEvent, ServerEventType>("Type")
{
    protected override Type? FindType(ServerEventType kind) => kind.GetRecords()?.Player;
}
