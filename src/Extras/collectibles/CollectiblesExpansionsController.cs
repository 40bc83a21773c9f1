/*
 * Decides which picture packs of the card collections to download, from the player's level and the
 * configured triggers. DownloadRequiredPacks gathers the packs whose level is reached and passes
 * them to the base loader. ExpansionLoaded records a finished pack in the user's expansions data,
 * whose LoadedCheck in turn filters the list of GetPackToUpdate.
 */
using content;
using model.config;
using model.content;
using model.user;

namespace collectibles;

/// <summary>Manages the downloaded pictures of the card collections.</summary>
public sealed class CollectiblesExpansionsController : BaseAutoLoader, IExpansionsLoader
{
    readonly HashSet<ResourceGroup> _alreadyLoadedPacks = [];

    static CollectiblesModel Model => SystemModel.CollectiblesModel;
    static ExpansionsData Data => User.expansionsData ??= new ExpansionsData();
    static IEnumerable<ResourceGroup> ReachedExpansions =>
        Model.Expansion.Expansions.Where(static pack => Level >= pack.LevelTrigger).Select(static pack => pack.ExpansionId);

    public void Init(bool isMetaOff) => BaseInit(isMetaOff);

    public IReadOnlyList<ResourceGroup> GetPackToUpdate() =>
        Model.IsActive ? [.. Model.CollectiblesGroups.Select(static group => group.ResourceGroup).Concat(ReachedExpansions).Where(Data.LoadedCheck)] : [];

    protected override void DownloadRequiredPacks()
    {
        if (!Model.IsActive) return;
        var reached = Model.CollectiblesGroups.Where(static group => Level >= group.LevelToLoadResources).Select(static group => group.ResourceGroup);
        // Add returns false for a pack that is already in the set, so a pack is requested once per
        // controller, even if two groups share it or this method runs again.
        DownloadRequiredPacks(reached.Concat(ReachedExpansions).Where(_alreadyLoadedPacks.Add).ToArray());
    }

    protected override void ExpansionLoaded(ResourceGroup resourceGroup) => Data.AddedExpansion(resourceGroup);
}
