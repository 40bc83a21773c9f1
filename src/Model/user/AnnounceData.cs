using model.config;

namespace model.user;

/// <summary>Content packs of the announcements that the player has seen.</summary>
public sealed class AnnounceData : BaseModel
{
    public List<ResourceGroup> resources = [];
}
