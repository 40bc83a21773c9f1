using MessagePack;
using model.config;

namespace model.events;

/// <summary>The common part of the configurations of local and hub events.</summary>
public abstract class BaseEventModel : BaseModel
{
    /// <summary>The id by which the player's record refers to the event.</summary>
    [Key(0)] public string Id = "";

    /// <summary>Whether it may start. If this is switched off, a running event pauses.</summary>
    [Key(1)] public bool IsAvailable = true;
}
