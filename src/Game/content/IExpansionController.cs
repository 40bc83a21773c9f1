using model.config;

namespace content;

/// <summary>Groups of content that are downloaded when the player comes to need them.</summary>
public interface IExpansionController
{
    /// <summary>True also for what came with the game.</summary>
    bool IsPackDownloaded(ResourceGroup group);

    Task DeletePacksCache(IReadOnlyList<ResourceGroup> packs);
}
