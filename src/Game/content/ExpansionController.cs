/*
 * Answers as if nothing ever had to be downloaded: every pack counts as present, both status calls
 * return the same shared empty status, and deleting completes at once without removing anything.
 */
using model.config;

namespace content;

/// <summary>All content has come with the game.</summary>
public sealed class ExpansionController : IExpansionController
{
    static readonly RemotePacksStatus Nothing = new([], 0, static () => 0);

    public bool IsPackDownloaded(ResourceGroup group) => true;
    public RemotePacksStatus DownloadsPacks(IReadOnlyList<ResourceGroup> packs) => Nothing;
    public RemotePacksStatus GetAllDownloadInProgress() => Nothing;
    public float GetPacksSizeToLoad(IReadOnlyList<ResourceGroup> packs) => 0;
    public Task DeletePacksCache(IReadOnlyList<ResourceGroup> packs) => Task.CompletedTask;
}
