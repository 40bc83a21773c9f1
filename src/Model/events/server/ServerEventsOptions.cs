using MessagePack;
using model.config;

namespace model.events.server;

[MessagePackObject]
public sealed class ServerEventsOptions : BaseModel
{
    /// <summary>Whether every request contains the player's progress, for servers that simulate players.</summary>
    [Key(0)] public bool NeedTestBots;
}
