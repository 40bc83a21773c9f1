using MessagePack;
using model.config;

namespace model.events.server;

[MessagePackObject]
public sealed class ServerEventsOptions : BaseModel
{
    /// <summary>The server learns how far the player is, and chooses its own players to match.</summary>
    [Key(0)] public bool NeedTestBots;
}
