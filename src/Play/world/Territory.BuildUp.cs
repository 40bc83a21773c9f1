/*
 * Replays construction along a timeline of configured frames. FastInstantiateBuildings merges what
 * appears and what disappears, loads it, and then walks through the entries by start time while
 * separate routines apply the changes of look. HideBuildings returns the territory to its starting
 * state, using the same StandsBefore rule as the initial setup. The steps share the territory's
 * list of installed buildings and find buildings in it by ID.
 */
using System.Collections;
using engine.tasks;
using model.content;
using world.buildings;

namespace world;

/// <summary>Replays the construction of a finished territory.</summary>
partial class Territory
{
    /// <summary>Shows the initial objects. Completes when they are loaded.</summary>
    public Task SetupBuildingsBeforeFastInstantiate() => SetupAll(CurrentTerritoryModel.AvailableBuildings.Where(StandsBefore)
        .Select(static model => ((BuildingModel?)model, model.AnimUpdates.Find(static update => update.Frame == 0)?.Index ?? 0)));

    /// <summary>Restores the state before the replay.</summary>
    public void HideBuildings()
    {
        // Iterates over a copy, because buildings are removed during the loop.
        foreach (var building in _installedBuildings.ToArray())
        {
            if (StandsBefore(building.Model)) building.Run(building.UpdateIdle(0, transition: false));
            else Remove(building);
        }
        // Brings back initial buildings that are missing, such as those of type ShowBeforeHide
        // that a replay has removed.
        foreach (var model in CurrentTerritoryModel.AvailableBuildings.Where(StandsBefore))
            if (GetBuilding(model.ID) == null && !CurrentTerritoryModel.AlwaysObjects.Contains(model.ID))
                Run(SetupBuilding(model, playInstallAnim: false, null, 0));
    }

    /// <summary>Shows, changes and removes everything in its configured frame. The clock starts when everything is loaded.</summary>
    /// <param name="objectsToInstantiateAndHide">Present at the beginning, and removed in their frame.</param>
    public IEnumerator FastInstantiateBuildings(List<string> objectsToAnimate, List<string> objectsToInstantiateAndHide)
    {
        var risen = FindModels(objectsToAnimate).Select(static model => new FastInstantiateObj(model, NeedToDestroy: false));
        var hidden = FindModels(objectsToInstantiateAndHide).Select(static model => new FastInstantiateObj(model, NeedToDestroy: true)).ToList();
        // Fixed as a list now, before the setup of further buildings changes the installed ones.
        var standing = _installedBuildings.Select(static building => building.Model)
            .Where(static model => model.FastInstantiateType == FastInstantiateType.ShowBeforeHide)
            .Select(static model => new FastInstantiateObj(model, NeedToDestroy: true)).ToList();
        FastInstantiateObj[] timeline = [.. risen.Concat(hidden).Concat(standing).OrderBy(static entry => entry.StartTime)];

        yield return PreloadBuildings(timeline.Select(static entry => entry.BuildingModel.ID));
        // Holds on to the instances that must leave, by ID. Two standing buildings with the same
        // ID would throw here.
        var leaving = standing.ToDictionary(static entry => entry.BuildingModel.ID, entry => GetBuilding(entry.BuildingModel.ID));
        foreach (var entry in hidden)
            yield return SetupBuilding(entry.BuildingModel, playInstallAnim: false, building => leaving[entry.BuildingModel.ID] = building, 0);

        // ToList starts all these routines at once, and each waits for its own frame. This
        // includes models of type ShowBefore, which the loop below skips because they already
        // stand.
        var running = timeline.SelectMany(static entry => entry.BuildingModel.AnimUpdates.Select(update => (entry.BuildingModel, update)))
            .Select(change => Run(UpdateInBuildUp(change.BuildingModel, change.update))).ToList();
        float passed = 0;
        foreach (var entry in timeline.Where(static entry => entry.BuildingModel.FastInstantiateType != FastInstantiateType.ShowBefore))
        {
            // Waits only for the difference to the previous entry, which needs the sorted order.
            // Start times 0, 2, 2 and 5 give pauses of 2 and 3, and the two equal entries start
            // together.
            if (entry.StartTime > passed)
            {
                yield return new Pause(entry.StartTime - passed);
                passed = entry.StartTime;
            }
            // Started without waiting, so that a long animation does not delay later entries.
            running.Add(Run(entry.NeedToDestroy
                ? HideBuilding(leaving[entry.BuildingModel.ID])
                : SetupBuilding(entry.BuildingModel, playInstallAnim: !entry.BuildingModel.FastInstantiateWithoutAnim, null, 0)));
        }
        // The replay ends only when the last installation, removal and change of look has
        // finished.
        foreach (var routine in running) yield return routine;
    }

    static bool StandsBefore(BuildingModel model) => model.FastInstantiateType is FastInstantiateType.ShowBefore or FastInstantiateType.ShowBeforeHide;

    IEnumerator UpdateInBuildUp(BuildingModel model, FastInstantiateBuildingUpdate update)
    {
        // An update counts from the frame of its building: update 12 of a building with frame 30
        // comes at frame 42.
        yield return new Pause(FramesToTime(update.Frame + model.FastInstantiateFrame));
        // Without a building at that time, the update is dropped.
        if (GetBuilding(model.ID) is not { } building) yield break;
        yield return building.UpdateIdle(update.Index, update.PlayTransition);
        // Removal waits for the last update in the list to finish, and looks the building up again
        // because time has passed.
        if (model.DestroyAfterLastAnimUpdate && update == model.AnimUpdates[^1]) Remove(GetBuilding(model.ID));
    }

    IEnumerator HideBuilding(Building? building)
    {
        // The building may already have gone, for example after its last update.
        if (building is not { Exists: true }) yield break;
        yield return building.HideWithTime();
        Remove(building);
    }

    /// <summary>
    /// The same frame means appearance or, with NeedToDestroy, removal.
    /// </summary>
    readonly record struct FastInstantiateObj(BuildingModel BuildingModel, bool NeedToDestroy)
    {
        public float StartTime => FramesToTime(BuildingModel.FastInstantiateFrame);
    }
}
