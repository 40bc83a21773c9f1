/*
 * Downloads the picture packs of announced features by player level, and loads an arriving pack
 * into memory only if its feature is already recorded as announced.
 */
using content;
using model.config;

namespace events;

/// <summary>Keeps the pictures of announced features, starting a few levels before the announcement.</summary>
public sealed class LocalEventsAnnounceExpansionsController : BaseAutoLoader, IExpansionsLoader
{
    public void Init(bool isMetaOff) => BaseInit(isMetaOff);

    public IReadOnlyList<ResourceGroup> GetPackToUpdate() => [.. User.announceData.resources];

    /// <summary>
    /// With availableAtLevel 20, availableToLevel 30 and PreloadLevels 5, the pack is requested
    /// from level 15 to 30 inclusive.
    /// </summary>
    protected override void DownloadRequiredPacks() => DownloadRequiredPacks(SystemModel.LocalEventsAnnounceModel.events
        .Where(static feature => Level >= feature.availableAtLevel - LocalEventsAnnounceController.PreloadLevels && Level <= feature.availableToLevel)
        .Select(static feature => feature.resourceGroup));

    protected override void ExpansionLoaded(ResourceGroup resourceGroup)
    {
        // Uses the same source and holder as LocalEventsAnnounceController, whose release names
        // both.
        if (User.announceData.resources.Contains(resourceGroup))
            SystemController.ResourceManager.LoadGroup(resourceGroup, ResourceSource.EventsAnnounce, LocalEventsAnnounceController.Holder);
    }
}
