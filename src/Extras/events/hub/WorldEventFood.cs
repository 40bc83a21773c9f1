/*
 * Opens the current stop of the kitchen event as a territory. Show enters the event, sets the
 * camera, switches to the event's levels, and then builds the territory before it ends the
 * loading. Hide reports the exit and leaves the rest to the base class.
 */
using System.Numerics;
using core;
using engine.tasks;
using level;
using model.config;
using sound;
using views;
using world;

namespace events.hub;

/// <summary>A stop of the travelling kitchen, with the player's buildings. Its levels start here.</summary>
public sealed class WorldEventFood : BaseWorldController
{
    FoodEventController? _kitchen;

    public override async Task Show()
    {
        var (views, cameras) = (SystemController.ViewManager, SystemController.CameraManager);
        // A stage without a territory is turned away as well, just like a missing or paused event.
        // _kitchen then stays null and Hide reports nothing.
        if (Features.Find<FoodEventController>() is not { Stage: { TerritoryModel: { } territory } stage } kitchen || kitchen.OnPause())
        {
            views.Show(ViewManager.BaseMetaScene).Forget();
            return;
        }
        _kitchen = kitchen;
        _kitchen.Enter();
        _kitchen.ReportPlace("show");
        cameras.SwitchCamera(cameras.WorldCameraSettings);
        cameras.MainCamera.HalfHeight = CameraSize;
        _kitchen.SetupLevels();
        // The kitchen takes part in starting levels from here on. NarrativeSceneController resets
        // this checker when it opens.
        Features.Get<StartPlayController>().SetCustomStartLevelChecker(_kitchen);
        await InitTerritory(ActiveTerritory, territory, stage);
        // Needs the territory from the step before, to which it applies the player's saved state.
        await SetupTerritory(ActiveTerritory, _kitchen.Data.territoryState);
        await SystemController.LoaderController.EndLoad(Scene.WorldEventFood);
        VeilmarkSoundController.EnterMetaScene("kitchen");
    }

    public override Task Hide()
    {
        _kitchen?.ReportPlace("hide");
        return base.Hide();
    }

    /// <summary>Converts a position in the territory to one on the screen.</summary>
    public Vector2 FindPlace(Vector2 inTerritory) => ActiveTerritory.Node.ToWorld(inTerritory);
}
