using MessagePack;
using model.config;

namespace model.content;

/// <summary>The content groups that an event keeps in memory.</summary>
[MessagePackObject]
public sealed class EventPacks : BaseModel
{
    [Key(0)] public List<ResourceGroup> InMemoryPacks = [];
    [Key(1)] public List<ResourceGroup> ReleaseOnCompletePacks = [];

    /// <summary>Whether they stay loaded during levels.</summary>
    [Key(3)] public bool ActiveInMatch3;

    /// <summary>The completed level from which they are downloaded in advance.</summary>
    [Key(4)] public int PreloadPacksLevel;
}
