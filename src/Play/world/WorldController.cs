/*
 * Prepares the camera and user data, then brings up one territory, either as a normal visit or as
 * a replay of its construction. Show runs the whole sequence: it fills the two territory fields,
 * lets SetUp initialise and fill ActiveTerritory, ends the loading, and only then starts the
 * replay or catches up on the story. The preview and animation methods pass their calls on to
 * ActiveTerritory.
 */
using analytics;
using core;
using engine;
using engine.tasks;
using level;
using levelcap;
using model.config;
using model.content;
using model.user;
using popups;
using sound;
using world.organizer;
using world.territories;

namespace world;

/// <summary>The world, which shows one territory: the one that the player is restoring, or a finished one that builds itself up again.</summary>
public sealed partial class WorldController : BaseWorldController
{
    TerritoryState _currentTerritoryState = null!;
    string _currentTerritoryToShow = "";

    static LevelCapController LevelCap => Features.Get<LevelCapController>();
    static WorldModel World => SystemController.SystemModel.WorldModel;

    public override async Task Show()
    {
        // Drops the action that SetUp may have queued on an earlier visit. SetUp queues it again
        // if it still applies.
        ActionSystemController.RemoveAction(Priority.OpenWorldMapAfterCompleteLocation);
        var (user, cameras) = (SystemController.User, SystemController.CameraManager);
        cameras.SwitchCamera(cameras.WorldCameraSettings);
        cameras.MainCamera.HalfHeight = CameraSize;
        (user.gameData ??= new UserGameData()).Reset();
        Features.Get<StartPlayController>().ResetCustomStartLevelChecker();
        StatisticController.SendActionsEvent("location", "start_show");
        _currentTerritoryState = user.worldState.GetCurrentTerritory();
        // With CheckLevelCapEnd true, a current territory "a" and a shown one "b" make this a
        // replay, while equal ids make it a normal visit. With it false, previewShown alone
        // decides.
        _currentTerritoryToShow = Features.Get<TerritoriesController>().CurrentShowingTerritory;
        if (!LevelCapController.StartConditionsCompleted()) user.levelCapData.levelCapUserGameData.maxCompletedMatch3Level = 0;
        // Players on the high road only return to look at territories.
        bool isReplay = LevelCap.CheckLevelCapEnd() ? _currentTerritoryState.ID != _currentTerritoryToShow : LevelCap.Data.previewShown;
        try
        {
            await SetUp(isReplay);
        }
        catch (Exception failure)
        {
            // A player with an incomplete territory can still play.
            isReplay = false;
            // SetUp hides the panels for a replay, and OnHideTapToClose shows them again after it.
            // No replay starts after a failure, so they must return here.
            SystemController.ViewManager.ShowPanels = true;
            Log.Failure(failure, $"Setting up {_currentTerritoryToShow}");
        }
        // Also reached after a failed setup, so that loading ends either way.
        await SystemController.LoaderController.EndLoad(Scene.World);
        VeilmarkSoundController.EnterMetaScene(_currentTerritoryToShow);
        // The territory may have been left during the awaits above, so Exists is checked before
        // anything starts.
        if (isReplay && Exists) ProcessReshowInstantiating(_currentTerritoryToShow);
        else if (Exists) CompleteQuestController.CatchUpOnStory().Forget();
    }

    /// <inheritdoc cref="Territory.ShowPreview"/>
    public Task ShowPreviewBuilding(string buildingId, bool withAnim, bool withBounce) => ActiveTerritory.ShowPreview(buildingId, withAnim, withBounce);

    public void HidePreviewBuilding(string buildingId) => ActiveTerritory.HidePreview(buildingId);

    public void LoadPreviewBuildings(List<string> buildings) => ActiveTerritory.LoadPreviewBuilding(buildings);

    /// <summary>Changes the idle animation of a building, if it exists.</summary>
    public Task UpdateBuildingAnim(string buildingId, int index, bool transition) =>
        ActiveTerritory.UpdateBuildingsAsync([new BuildingUpdateParams { BuildingId = buildingId, AnimIndex = index, PlayTransition = transition }]);

    async Task SetUp(bool isReplay)
    {
        // An unknown id throws before anything is initialised. Show catches it and goes on without
        // a replay.
        var territory = World.GetTerritoryByID(_currentTerritoryToShow) ?? throw new InvalidDataException($"There is no territory {_currentTerritoryToShow}");
        await InitTerritory(ActiveTerritory, territory, World);
        StatisticController.SendActionsEvent("location", "init_completed");
        if (isReplay)
        {
            SystemController.ViewManager.ShowPanels = false;
            await SetupTerritory(ActiveTerritory, null);
            await ActiveTerritory.SetupBuildingsBeforeFastInstantiate();
            return;
        }
        await SetupTerritory(ActiveTerritory, _currentTerritoryState);
        StatisticController.SendActionsEvent("location", "setup_completed");
        var next = World.GetTerritoryByID(territory.NextTerritoryID);
        // A complete territory is not enough to queue the territories window: if there is a next
        // one, its pack must be downloaded, too. After the last territory, next is null and
        // nothing needs to be downloaded.
        if (SystemController.User.quests.IsTerritoryComplete(territory.ID)
            && (next == null || SystemController.ExpansionController.IsPackDownloaded(next.ResourceGroup)))
            ActionSystemController.AddAction(Priority.OpenWorldMapAfterCompleteLocation, static _ => Features.Get<TerritoriesController>().OpenTerritoriesWindow(),
                blockByLimit: false, canInvokeWithoutDelay: true);
    }
}
