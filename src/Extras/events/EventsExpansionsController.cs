using content;
using model.config;

namespace events;

/// <summary>Manages the downloaded packs of one family of events. They are downloaded from the event's level on, even before it starts.</summary>
/// <param name="holder">The owner under which the family's packs are loaded.</param>
public abstract class EventsExpansionsController(ResourceSource holder) : BaseAutoLoader, IExpansionsLoader
{
    /// <summary>Events that the player may still reach.</summary>
    protected abstract IEnumerable<EventContent> Coming { get; }

    /// <summary>Events that have started for the player.</summary>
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
