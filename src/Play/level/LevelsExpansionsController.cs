/*
 * Keeps the level packs on the device in step with the player's level. A pack is wanted from its
 * trigger until its removal level; DownloadRequiredPacks requests the wanted ones and releases the
 * passed ones. ExpansionLoaded records each arrival in the saved data, which GetPackToUpdate uses
 * to tell packs the player already had from new ones.
 */
using content;
using model.config;
using model.content;
using model.user;

namespace level;

/// <summary>Downloads and removes packs according to the player's level.</summary>
public sealed class LevelsExpansionsController : BaseAutoLoader, IExpansionsLoader
{
    /// <summary>
    /// Packs requested in this run. Add returns false for a known pack, so the query in
    /// DownloadRequiredPacks both filters and records, and must be enumerated just once.
    /// </summary>
    readonly HashSet<ResourceGroup> _alreadyLoadedPacks = [];

    static List<ExpansionModel> Expansions => SystemModel.ExpansionsModel.Expansions;
    static ExpansionsData Data => User.expansionsData ??= new ExpansionsData();

    public void Init(bool isMetaOff)
    {
        Data.AddedExpansion([.. Enum.GetValues<ResourceGroup>().Where(SystemController.ExpansionController.IsPackLocal)]);
        BaseInit(isMetaOff);
    }

    /// <summary>Returns the packs that must be complete before the game starts: those that the player already had. New ones can follow later.</summary>
    public IReadOnlyList<ResourceGroup> GetPackToUpdate() => [.. Expansions.Where(IsWanted).Select(static pack => pack.ExpansionId).Where(Data.LoadedCheck)];

    /// <summary>
    /// Covers only packs that are already downloaded; ExpansionLoaded does the same for those that
    /// arrive later.
    /// </summary>
    public Task AfterPacksPreloaded() => SystemController.ResourceManager.LoadGroups(
        Expansions.Where(static pack => pack.AutoLoadToMemory && SystemController.ExpansionController.IsPackDownloaded(pack.ExpansionId))
            .Select(static pack => pack.ExpansionId),
        ResourceSource.LevelsExpansions).LoadingTask;

    protected override void DownloadRequiredPacks()
    {
        // Once per run is enough, because failed downloads are repeated automatically.
        DownloadRequiredPacks(Expansions.Where(IsWanted).Select(static pack => pack.ExpansionId).Where(_alreadyLoadedPacks.Add).ToArray());
        ResourceGroup[] passed = [.. Expansions.Where(IsPassed).Select(static pack => pack.ExpansionId)];
        SystemController.ResourceManager.ReleaseGroups(passed, ResourceSource.LevelsExpansions, removeFromCache: true);
        foreach (var pack in passed)
        {
            // Forgotten in both places, so that the pack is requested again if it is ever wanted
            // again.
            _alreadyLoadedPacks.Remove(pack);
            Data.Exp.Remove(pack);
        }
    }

    protected override void ExpansionLoaded(ResourceGroup resourceGroup)
    {
        Data.AddedExpansion(resourceGroup);
        if (Expansions.Find(pack => pack.ExpansionId == resourceGroup) is { AutoLoadToMemory: true })
            SystemController.ResourceManager.LoadGroup(resourceGroup, ResourceSource.LevelsExpansions);
    }

    static bool IsWanted(ExpansionModel pack) => !IsPassed(pack) && IsReached(pack);
    /// <summary>
    /// A RemoveAfter of 0 or less keeps the pack for good.
    /// </summary>
    static bool IsPassed(ExpansionModel pack) => pack.RemoveAfter > 0 && Level >= pack.RemoveAfter;

    /// <summary>
    /// A negative trigger counts back from the last level: with 200 levels and -10, 200 - Level
    /// &lt; 10 holds from level 191.
    /// </summary>
    static bool IsReached(ExpansionModel pack) =>
        pack.LevelTrigger >= 0 ? Level >= pack.LevelTrigger : SystemModel.Match3Levels.Quantity - Level < -pack.LevelTrigger;
}
