using model.config;

namespace model.user;

/// <summary>The content packs of the announcements that the player has met.</summary>
public sealed class AnnounceData : BaseModel
{
    public List<ResourceGroup> resources = [];
}
