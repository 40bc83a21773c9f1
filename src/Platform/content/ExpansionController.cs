/*
 * Downloads remote packs on request, retries until they arrive, and frees disk space for them. The
 * constructor indexes the remote catalogue in _packs, whose entries hold the progress and the
 * running task of each pack. DownloadsPacks starts one DownloadPack loop per missing pack; each
 * attempt runs Try as a turn in _turns, which UpdatePacks shares, so that downloads and updates do
 * not overlap. A finished pack is announced through LoadedCallback, and features with events are
 * refreshed if the player is in the world.
 */
using analytics;
using core;
using engine;
using engine.content;
using engine.tasks;
using model.config;
using popups;
using server;
using views.dialogs;
using views.resources;

namespace content;

/// <inheritdoc/>
public sealed class ExpansionController : BaseController, IExpansionController
{
    /// <summary>Seconds between attempts that fail early: initially, and at most.</summary>
    const float FirstPause = 1, LongestPause = 30;

    /// <summary>If an attempt downloads at least this many megabytes, the next one follows immediately.</summary>
    const float WorthTheWhile = 0.1f;

    readonly CustomDebug.Logger _logger = CustomDebug.RegisterLogger("resource_manager_logger");
    readonly IContentCatalogue _content;
    readonly IReadOnlyList<IExpansionsLoader> _expansionsLoaders;
    /// <summary>
    /// Holds only groups of the remote catalogue whose names are values of ResourceGroup. Packs
    /// that are absent here need no download as far as this class is concerned.
    /// </summary>
    readonly Dictionary<ResourceGroup, RemotePackStatus> _packs = [];
    readonly TaskQueue _turns = new();
    bool _notEnoughWindowShown;

    public ExpansionController(IContentCatalogue content, IReadOnlyList<IExpansionsLoader> loaders)
    {
        _content = content;
        _expansionsLoaders = loaders;
        foreach (var entry in content.Remote?.Groups ?? [])
            if (Enum.TryParse<ResourceGroup>(entry.Name, out var pack)) _packs.Add(pack, new RemotePackStatus(content.Remote!, pack, entry));
    }

    public event Action<ResourceGroup>? LoadedCallback;

    /// <summary>The address of the packs for this version of the game.</summary>
    static string EXPANSIONS_PATH => $"{ServerAddresses.Current!.Content}{ContentServer.Folder}/expansions/android/{VersionOrigin.GetIntAppVersion()}";

    /// <summary>Called before the game starts, so that it knows which content is missing. Returns null if everything came with the game.</summary>
    /// <param name="builtFolder">The content that came with the game.</param>
    public static RemoteContent? OpenRemoteContent(Application application, string builtFolder)
    {
        // Must come before EXPANSIONS_PATH is read, because the path ends with the version number.
        VersionOrigin.SetStringVersion(application.Version);
        return ContentServer.IsThere
            ? new RemoteContent(EXPANSIONS_PATH, Path.Combine(application.DataFolder, "packs"), builtFolder)
            : null;
    }

    /// <summary>
    /// A group unknown to _packs counts as downloaded, so callers that filter by this never request
    /// it.
    /// </summary>
    public bool IsPackDownloaded(ResourceGroup group) => !_packs.TryGetValue(group, out var pack) || pack.IsPackLoaded;
    /// <summary>
    /// Stricter than IsPackDownloaded: the catalogue must really have the group, and a remote pack
    /// is not local even after its download.
    /// </summary>
    public bool IsPackLocal(ResourceGroup group) => _content.HasGroup(group.ToString()) && !_packs.ContainsKey(group);
    public IReadOnlyList<IExpansionsLoader> GetAllExpansionLoaders() => _expansionsLoaders;

    public RemotePacksStatus DownloadsPacks(IReadOnlyList<ResourceGroup> packs)
    {
        var missing = Find(packs).Where(static pack => !pack.IsPackLoaded).ToArray();
        // A pack whose download is still running is not started again, but it remains in the
        // returned status, so a second caller can watch the same download.
        foreach (var pack in missing.Where(static pack => pack.DownloadTask.IsCompleted))
        {
            // MakeRoom does not delete packs with this mark, so packs requested in this run do not
            // push each other out.
            pack.LoadStarted = true;
            pack.DownloadTask = DownloadPack(pack);
            pack.DownloadTask.Forget();
        }
        return Observe(missing);
    }

    public RemotePacksStatus GetAllDownloadInProgress() => Observe([.. _packs.Values.Where(static pack => !pack.DownloadTask.IsCompleted)]);

    /// <summary>
    /// Counts only what remains: a pack of 10 megabytes with 4 already here adds 6. Groups that are
    /// not remote add nothing.
    /// </summary>
    public float GetPacksSizeToLoad(IReadOnlyList<ResourceGroup> packs) => Find(packs).Sum(static pack => pack.TotalSize - pack.DownloadedSize);

    public void DeletePacksCache(IEnumerable<ResourceGroup> packs)
    {
        // Packs that are being downloaded are skipped. A failure is caught for each pack
        // separately, so the others are still cleared.
        foreach (var pack in Find(packs).Where(static pack => pack.DownloadTask.IsCompleted))
        {
            try
            {
                // The group has to leave memory before its pack is cleared.
                SystemController.ResourceManager.ReleaseGroupImmediate(pack.CurrentPack);
                pack.Clear();
                _logger.LogInfo($"{pack.CurrentPack} cache cleared");
            }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
            {
                _logger.LogWarn($"{pack.CurrentPack} cache not cleared: {failure.Message}");
            }
        }
    }

    public void UpdatePacks()
    {
        if (_content.Remote is { } remote) _turns.Enqueue(() => Update(remote)).Forget();
    }

    async Task Update(RemoteContent remote)
    {
        try
        {
            // Measured when the turn comes, so that downloads finished earlier in the queue are
            // already taken into account.
            long room = DiskSpace.GetRoom();
            await AsyncHelper.Run(async closing =>
            {
                if (await remote.Update(room, closing)) _logger.LogInfo("The next start has newer packs");
            });
        }
        catch (Exception failure)
        {
            _logger.LogWarn($"Newer packs have not arrived, the old ones stay: {failure.Message}");
        }
    }

    /// <summary>
    /// Distinct keeps a pack that is named twice from counting twice in the sums. Unknown groups
    /// become null and are dropped by OfType.
    /// </summary>
    IEnumerable<RemotePackStatus> Find(IEnumerable<ResourceGroup> packs) => packs.Distinct().Select(_packs.GetValueOrDefault).OfType<RemotePackStatus>();

    /// <summary>
    /// The total is fixed now, while the downloaded size is summed anew whenever the status is
    /// asked. Both include what had arrived before this request.
    /// </summary>
    static RemotePacksStatus Observe(RemotePackStatus[] packs) =>
        new([.. packs.Select(static pack => pack.CurrentPack)], packs.Sum(static pack => pack.TotalSize), () => packs.Sum(static pack => pack.DownloadedSize));

    /// <summary>Packs are downloaded one by one, so that the first is available soon.</summary>
    async Task DownloadPack(RemotePackStatus pack)
    {
        float pause = FirstPause, arrived = 0;
        // Each attempt queues for a new turn, so other packs can proceed while this one pauses.
        while (!await _turns.Enqueue(() => Try(pack)))
        {
            // With 2 megabytes noted, 2.5 now leads to an immediate attempt and resets the pause.
            // At 2.05 the loop waits and the note stays at 2, so small gains add up over several
            // attempts.
            if (pack.DownloadedSize > arrived + WorthTheWhile)
            {
                // The download continues where it was interrupted.
                (pause, arrived) = (FirstPause, pack.DownloadedSize);
                continue;
            }
            // Without progress the pauses are 1, 2, 4, 8, 16 and then 30 seconds. The wait for a
            // connection comes on top and does not lengthen them.
            await Wait.Seconds(pause);
            await Wait.Until(SystemController.ServerController.CheckInternet);
            pause = Math.Min(pause * 2, LongestPause);
        }
        _logger.LogInfo($"Complete loading pack {pack.CurrentPack}");
        LoadedCallback.Tell(pack.CurrentPack);
        // Events may be waiting for the pack.
        if (SystemController.Features is { } features && SystemController.ViewManager.CurrentSceneIsMeta)
            foreach (var events in features.All<IEventsContent>().ToArray()) events.UpdateEvents();
    }

    async Task<bool> Try(RemotePackStatus pack)
    {
        // The order matters: without a connection nothing is deleted to make room, and MakeRoom
        // runs only if the free space is too small. These early exits report no start_loading.
        if (!SystemController.ServerController.CheckInternet() || !HasRoom(pack) && !MakeRoom(pack)) return false;
        string name = pack.CurrentPack.ToString();
        StatisticController.SendActionsEvent("expansion_pack", "start_loading", name);
        // A failed download comes back as a value, so end_loading is reported in both cases, with
        // 1 for success and 0 for failure.
        var failure = await pack.Download();
        StatisticController.SendActionsEvent("expansion_pack", "end_loading", failure == null ? 1 : 0, name);
        if (failure != null) _logger.LogWarn($"The pack {name} has not arrived: {failure.Message}");
        return failure == null;
    }

    /// <param name="more">Megabytes that can be freed in addition to the free ones.</param>
    static bool HasRoom(RemotePackStatus pack, float more = 0) => DiskSpace.HasRoom(pack.TotalSize - pack.DownloadedSize - more);

    /// <summary>
    /// Deletes content that the player has not needed in this run. If that is not enough, a window tells the player, but only once.
    /// </summary>
    bool MakeRoom(RemotePackStatus wanted)
    {
        var needed = _expansionsLoaders.SelectMany(static loader => loader.GetPackToUpdate()).ToHashSet();
        // Spare packs are complete, were not requested in this run, are not wanted by any loader
        // and are not in memory.
        var spare = _packs.Values.Where(pack => pack is { IsPackLoaded: true, LoadStarted: false }
            && !needed.Contains(pack.CurrentPack) && !SystemController.ResourceManager.IsResourceGroupLoaded(pack.CurrentPack)).ToArray();
        // Nothing is deleted unless it helps: if 50 megabytes are missing and the spare packs hold
        // 30, at least 20 must be free. If it suffices, all spare packs go, not just as many as
        // needed.
        if (HasRoom(wanted, spare.Sum(static pack => pack.TotalSize)))
        {
            DeletePacksCache(spare.Select(static pack => pack.CurrentPack));
            return true;
        }
        if (_notEnoughWindowShown) return false;
        // Set before the window is queued, because DownloadPack keeps retrying and would otherwise
        // queue another one at each attempt.
        _notEnoughWindowShown = true;
        ActionSystemController.AddAction(Priority.NotEnoughMemory, _ => ShowNotEnough(wanted.CurrentPack), blockByLimit: false, canInvokeWithoutDelay: true);
        return false;
    }

    static void ShowNotEnough(ResourceGroup pack) => SystemController.ViewManager.Show<AssetsLoaderPanelController, AssetsLoaderPanelControllerParams>(
        Window.AssetsLoader, new AssetsLoaderPanelControllerParams([pack], null, BackgroundLoading: true));
}
