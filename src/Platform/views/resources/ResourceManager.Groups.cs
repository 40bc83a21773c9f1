/*
 * Keeps groups in memory by their holders: a load adds a key to the group's set, a release removes
 * it, and the endless routine LoadAndRelease loads queued groups in turn and unloads those without
 * holders. Urgent loads bypass the queue and run on the host at once. GetLoaded is the synchronous
 * path for lookups and finishes a load on the spot. They share the table _groups, which Initialize
 * must have filled, and NeedsLoad keeps a running or finished load from being started again.
 */
using System.Collections;
using analytics;
using engine;
using model.config;

namespace views.resources;

/// <summary>Loads and releases groups.</summary>
partial class ResourceManager
{
    /// <summary>Seconds for which a released group stays loaded.</summary>
    const double RemoveTimeoutSec = 10;

    readonly List<LocalResource> _queue = [];

    public LocalResources LoadGroup(ResourceGroup group, ResourceSource source, string subType = "", bool loadWithoutLoadsQueue = false) =>
        LoadGroups([group], source, subType, loadWithoutLoadsQueue);

    public LocalResources LoadGroups(
        IEnumerable<ResourceGroup> groups, ResourceSource source, string subType = "", bool loadWithoutLoadsQueue = false)
    {
        var wanted = new List<LocalResource>();
        foreach (var group in groups.Where(static group => group != ResourceGroup.none))
        {
            if (!_groups.TryGetValue(group, out var resource))
            {
                _logger.LogWarn($"Group not exist {group}");
                continue;
            }
            // Holders is a set, so two loads with the same key count once and a single release
            // undoes both. The key is entered even if the group is not downloaded yet.
            resource.Holders.Add(GetSourceKey(source, subType));
            resource.FreeSince = null;
            if (resource.IsLoaded) continue;
            if (!IsDownloaded(group))
            {
                _logger.LogInfo($"{group} is not downloaded, please download it first");
                continue;
            }
            // Groups that are already loading or queued are included, so that the caller waits for
            // them as well. Loaded ones are left out; if nothing remains, the result is complete
            // at once with progress 1.
            wanted.Add(resource);
            if (!resource.NeedsLoad) continue;
            // Behind the loading screen, loading everything at once causes no visible stutter.
            if (loadWithoutLoadsQueue || SystemController.LoaderController is { IsShowed: true }) _host.Run(Load(resource));
            else _queue.AddIfNotContains(resource);
        }
        return new LocalResources(wanted);
    }

    public void ReleaseGroups(IEnumerable<ResourceGroup> groups, ResourceSource source, string subType = "", bool removeFromCache = false)
    {
        foreach (var group in groups) ReleaseGroup(group, source, subType, removeFromCache);
    }

    public void ReleaseGroup(ResourceGroup group, ResourceSource source, string subType = "", bool removeFromCache = false)
    {
        if (!_groups.TryGetValue(group, out var resource)) return;
        // Nothing is unloaded here. ReleaseUnheld does that later, so a new holder within the
        // timeout saves a reload.
        resource.Holders.Remove(GetSourceKey(source, subType));
        // Once set, this stays until the group is unloaded, even if later releases pass false.
        resource.ClearsCache |= removeFromCache;
    }

    public void ReleaseGroupImmediate(ResourceGroup group)
    {
        if (!_groups.TryGetValue(group, out var resource) || !resource.IsLoaded) return;
        resource.Load!.Dispose();
        // The new object starts without holders, FreeSince or the disposed load, so the next
        // request loads the group again.
        _groups[group] = new LocalResource(group);
        _logger.LogInfo($"Group {group} has released");
        StatisticController.SendActionsEvent("expansion_pack_ram", "release", 1, group.ToString());
    }

    public LocalResources GetAllCurrentLoadingGroups() =>
        new([.. _groups.Values.Where(resource => resource.Load is { IsDone: false } || _queue.Contains(resource))]);

    public bool IsResourceGroupLoaded(ResourceGroup group) => _groups.GetValueOrDefault(group) is { IsLoaded: true };

    /// <summary>Loads queued groups one by one, and unloads those that have had no holder for some time.</summary>
    IEnumerator LoadAndRelease()
    {
        while (true)
        {
            ReleaseUnheld(Engine.Current.Clock.UnscaledTime);
            if (_queue is [var next, ..])
            {
                yield return Load(next);
                _queue.Remove(next);
            }
            else yield return null;
        }
    }

    void ReleaseUnheld(double now)
    {
        // Works on a copy, because ReleaseGroupImmediate replaces entries of _groups during the
        // loop.
        foreach (var resource in _groups.Values.Where(static one => one.IsLoaded && one.Holders.Count == 0).ToArray())
        {
            // The first pass without a holder starts the clock. With 100 here, the group stays
            // until 110 and goes in the first pass after that; LoadGroups resets the value.
            resource.FreeSince ??= now;
            if (now <= resource.FreeSince + RemoveTimeoutSec) continue;
            ReleaseGroupImmediate(resource.ResourceGroup);
            if (resource.ClearsCache) SystemController.ExpansionController.DeletePacksCache([resource.ResourceGroup]);
        }
    }

    IEnumerator Load(LocalResource resource)
    {
        // A queued group may have been loaded by another path in the meantime. After a failure
        // NeedsLoad is true again, so a new request retries.
        if (!resource.NeedsLoad) yield break;
        string name = resource.ResourceGroup.ToString();
        double start = Engine.Current.Clock.UnscaledTime;
        // Must be set before the first yield, because GetLoaded uses resource.Load directly after
        // starting this routine.
        var load = resource.Load = _content.LoadGroup(name);
        StatisticController.SendActionsEvent("expansion_pack_ram", "start_loading", name);
        while (!load.IsDone) yield return null;
        StatisticController.SendActionsEvent("expansion_pack_ram", "end_loading", load.Failure == null ? 1 : 0, name);
        if (load.Failure != null)
        {
            _logger.LogError($"Pack: {name} exception: {load.Failure}");
            // Downloaded content can be downloaded again.
            SystemController.ExpansionController.DeletePacksCache([resource.ResourceGroup]);
        }
        else _logger.LogInfo($"Complete caching pack {name}, load time: {Engine.Current.Clock.UnscaledTime - start:0.00}");
    }

    /// <summary>Loads the group immediately if necessary. It then stays loaded, because the caller may keep what it finds.</summary>
    LocalResource? GetLoaded(ResourceGroup group)
    {
        if (!_groups.TryGetValue(group, out var resource))
        {
            _logger.LogError($"There is no group {group}");
            return null;
        }
        if (resource.IsLoaded) return resource;
        if (!IsDownloaded(group))
        {
            Warn($"Group {group} is not loaded via network");
            return null;
        }
        Warn($"Force load group {group}, need to async load in another place");
        if (resource.NeedsLoad) _host.Run(Load(resource));
        // The Constant key keeps ReleaseUnheld away from a group loaded here. One that was loaded
        // before has returned above and depends on its other holders.
        resource.Holders.Add(GetSourceKey(ResourceSource.Constant, ""));
        resource.Load!.Finish();
        return resource.IsLoaded ? resource : null;
    }

    static bool IsDownloaded(ResourceGroup group) => SystemController.ExpansionController.IsPackDownloaded(group);

    /// <summary>
    /// A release must pass the same pair as the load, since holders are compared by this text.
    /// </summary>
    static string GetSourceKey(ResourceSource source, string subType) => subType == "" ? source.ToString() : $"{source}_{subType}";
}
