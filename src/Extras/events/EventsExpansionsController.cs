using content;
using model.config;

namespace events;

/// <summary>The packs of one family of events. They are fetched from the event's level on, whether or not it runs then.</summary>
/// <param name="holder">As which the family holds its packs in memory.</param>
public abstract class EventsExpansionsController(ResourceSource holder) : BaseAutoLoader, IExpansionsLoader
{
    /// <summary>Events that the player may still come to.</summary>
    protected abstract IEnumerable<EventContent> Coming { get; }

    /// <summary>Events that have begun for the player.</summary>
    protected abstract IEnumerable<EventContent> Active { get; }

    public void Init(bool isMetaOff) => BaseInit(isMetaOff);

    public IReadOnlyList<ResourceGroup> GetPackToUpdate() => [.. Active.SelectMany(static one => one.Needed ?? [])];

    protected override void DownloadRequiredPacks() =>
        DownloadRequiredPacks(Coming.Where(static one => one.Packs != null && Level >= one.Packs.PreloadPacksLevel).SelectMany(static one => one.Needed ?? []));

    protected override void ExpansionLoaded(ResourceGroup resourceGroup)
    {
        foreach (var one in Active.Where(one => !one.IsPaused && one.InMemory.Contains(resourceGroup)))
            SystemController.ResourceManager.LoadGroup(resourceGroup, holder, one.Id);
    }
}
