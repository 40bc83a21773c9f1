using model.config;

namespace content;

/// <summary>Groups of content that are downloaded when the player comes to need them.</summary>
public interface IExpansionController
{
    /// <summary>True also for what came with the game.</summary>
    bool IsPackDownloaded(ResourceGroup group);

    IReadOnlyList<IExpansionsLoader> GetAllExpansionLoaders() => [];

    /// <summary>Downloads what is not there yet.</summary>
    RemotePacksStatus DownloadsPacks(IReadOnlyList<ResourceGroup> packs);

    /// <summary>Everything that is being downloaded now.</summary>
    RemotePacksStatus GetAllDownloadInProgress();

    /// <summary>Megabytes that are still to come.</summary>
    float GetPacksSizeToLoad(IReadOnlyList<ResourceGroup> packs);

    Task DeletePacksCache(IReadOnlyList<ResourceGroup> packs);
}
