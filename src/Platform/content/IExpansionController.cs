using model.config;

namespace content;

/// <summary>Manages groups of content that are downloaded when the player needs them.</summary>
public interface IExpansionController
{
    /// <summary>Raised when a group has been downloaded.</summary>
    event Action<ResourceGroup>? LoadedCallback
    {
        add { }
        remove { }
    }

    /// <summary>Also returns true for groups that came with the game.</summary>
    bool IsPackDownloaded(ResourceGroup group);

    /// <summary>Whether the group came with the game.</summary>
    bool IsPackLocal(ResourceGroup group) => false;

    IReadOnlyList<IExpansionsLoader> GetAllExpansionLoaders() => [];

    /// <summary>Downloads missing groups. Failed downloads are repeated until they succeed.</summary>
    RemotePacksStatus DownloadsPacks(IReadOnlyList<ResourceGroup> packs);

    /// <summary>Returns the status of all running downloads.</summary>
    RemotePacksStatus GetAllDownloadInProgress();

    /// <summary>Returns the number of megabytes that are still to be downloaded.</summary>
    float GetPacksSizeToLoad(IReadOnlyList<ResourceGroup> packs);

    /// <summary>Deletes downloaded groups. They can be downloaded again.</summary>
    void DeletePacksCache(IEnumerable<ResourceGroup> packs);

    /// <summary>Downloads newer versions of existing groups for the next start.</summary>
    void UpdatePacks()
    {
    }
}
