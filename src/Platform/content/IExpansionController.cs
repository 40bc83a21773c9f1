using model.config;

namespace content;

/// <summary>Groups of content that are downloaded when the player comes to need them.</summary>
public interface IExpansionController
{
    /// <summary>A group has been downloaded.</summary>
    event Action<ResourceGroup>? LoadedCallback
    {
        add { }
        remove { }
    }

    /// <summary>True also for what came with the game.</summary>
    bool IsPackDownloaded(ResourceGroup group);

    /// <summary>It came with the game.</summary>
    bool IsPackLocal(ResourceGroup group) => false;

    IReadOnlyList<IExpansionsLoader> GetAllExpansionLoaders() => [];

    /// <summary>Downloads what is not there yet. It is tried until it succeeds.</summary>
    RemotePacksStatus DownloadsPacks(IReadOnlyList<ResourceGroup> packs);

    /// <summary>Everything that is being downloaded now.</summary>
    RemotePacksStatus GetAllDownloadInProgress();

    /// <summary>Megabytes that are still to come.</summary>
    float GetPacksSizeToLoad(IReadOnlyList<ResourceGroup> packs);

    /// <summary>Deletes what was downloaded of these. They can be downloaded again.</summary>
    void DeletePacksCache(IEnumerable<ResourceGroup> packs);

    /// <summary>Newer versions of what is there are fetched for the next start.</summary>
    void UpdatePacks()
    {
    }
}
