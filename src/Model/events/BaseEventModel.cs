using MessagePack;
using model.config;

namespace model.events;

/// <summary>What the configurations of all events of the player's own share.</summary>
public abstract class BaseEventModel : BaseModel
{
    /// <summary>The player's record of the event points to it by this.</summary>
    [Key(0)] public string Id = "";

    /// <summary>Switched off, it does not start, and a running one pauses.</summary>
    [Key(1)] public bool IsAvailable = true;
}
