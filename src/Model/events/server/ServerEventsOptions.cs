using MessagePack;
using model.config;

namespace model.events.server;

[MessagePackObject]
public sealed class ServerEventsOptions : BaseModel
{
    /// <summary>Every request tells how far the player is, for a server that tries out players of its own.</summary>
    [Key(0)] public bool NeedTestBots;
}
