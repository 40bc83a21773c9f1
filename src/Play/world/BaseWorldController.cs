using System.Collections;
using core;
using engine.draw;
using engine.scene;
using engine.tasks;
using model.content;
using model.user;
using views;
using world.organizer;

namespace world;

/// <summary>The base class of scenes with a territory to restore.</summary>
public abstract class BaseWorldController : BaseViewerController
{
    /// <summary>Half the height of the camera's view, in world units.</summary>
    public const float CameraSize = 300;

    /// <summary>Seconds to look at new buildings before anything else happens.</summary>
    public const float AdmirationTime = 0.4f;

    /// <summary>Seconds for which the finished territory is shown.</summary>
    const float RestAfterBuildUp = 0.7f;

    [Bound] Territory _activeTerritory;
    bool _instantiateInProcessFlag;
    RestorationCamera? _camera;

    /// <summary>The buildings that the camera is close to, and the shape of the window for which it has been placed.</summary>
    (List<string> Buildings, float Aspect)? _closeUp;

    public Territory ActiveTerritory => _activeTerritory;

    RestorationCamera Camera => _camera ??= new RestorationCamera(
        SystemController.CameraManager.MainCamera, SystemController.CameraManager.WorldCameraSettings with { Size = CameraSize });

    /// <summary>Whether buildings are appearing or disappearing. No windows open automatically in the meantime. The end raises
    /// <see cref="WorldScenesController.InstantiateEnd"/>.</summary>
    public bool InstantiateInProcessFlag
    {
        get => _instantiateInProcessFlag;
        set
        {
            _instantiateInProcessFlag = value;
            if (!value) Features.Get<WorldScenesController>().InvokeInstantiateEnd();
        }
    }

    public Territory GetCurrentTerritory() => ActiveTerritory;

    /// <summary>Restores the initial state, before the finished territory builds itself up.</summary>
    public void HideBuildings() => ActiveTerritory.HideBuildings();

    /// <summary>Moves the camera close to these buildings. They are in view even while characters talk.</summary>
    public async Task Approach(List<string> buildings)
    {
        _closeUp = (buildings, Screen.Aspect);
        if (await ActiveTerritory.FindRoom(buildings) is { } place) Camera.GoTo(place, ActiveTerritory.Ground);
    }

    /// <summary>Moves the camera back, so that it shows the whole territory.</summary>
    public Task StepBack()
    {
        _closeUp = null;
        return Camera.GoBack();
    }

    /// <summary>Shows the changes that a completed quest makes to the territory. The camera stays there until <see cref="StepBack"/>.</summary>
    /// <param name="callback">Runs afterwards. No windows open automatically until it completes.</param>
    public void PrecessQuestComplete(CompleteQuestParams quest, Func<Task> callback)
    {
        Run(Restore());

        IEnumerator Restore()
        {
            InstantiateInProcessFlag = true;
            try
            {
                Approach(quest.AnimationObjects).Forget();
                var hiding = Run(ActiveTerritory.HideBuildings(quest.HideAnimationObjects));
                var rising = Run(ActiveTerritory.InstantiateBuildings(quest.AnimationObjects));
                yield return Run(ActiveTerritory.UpdateBuildings(quest.UpdateIndices));
                yield return rising;
                yield return hiding;
                var following = callback();
                yield return following;
                following.Forget();
            }
            finally
            {
                InstantiateInProcessFlag = false;
            }
        }
    }

    /// <summary>Replays the construction of the finished territory, with the looks that the player has chosen.</summary>
    public void ProcessFinalAnimation(BaseTerritoryModel territoryModel, TerritoryState? territoryState, Action? callback)
    {
        var (risen, hidden) = FindBuildUp(territoryModel, territoryState);
        ProcessFinalAnimation(risen, hidden, callback);
    }

    public void ProcessFinalAnimation(List<string> objectsToAnimate, List<string> objectsToShowAndHide, Action? callback) =>
        Run(ProcessFinalAnimationCoroutine(ActiveTerritory, objectsToAnimate, objectsToShowAndHide, callback));

    public override Task Hide()
    {
        Node.Destroy();
        return Task.CompletedTask;
    }

    /// <summary>Adapts a close-up to a resized window, after the place itself.</summary>
    protected override void OnLateUpdate()
    {
        if (_closeUp is var (buildings, aspect) && aspect != Screen.Aspect) Approach(buildings).Forget();
    }

    /// <summary>Returns the chosen look of a building, or else the first.</summary>
    protected static string ConvertObject(IReadOnlyDictionary<string, int> looks, BuildingModel building) =>
        building.GetVariantName(looks.GetValueOrDefault(building.ID));

    protected static (List<string> Risen, List<string> Hidden) FindBuildUp(BaseTerritoryModel territory, TerritoryState? state)
    {
        return (Find(FastInstantiateType.Show, FastInstantiateType.ShowBefore), Find(FastInstantiateType.Hide));

        List<string> Find(params FastInstantiateType[] types) =>
            [
                .. territory.AvailableBuildings.Where(building => types.Contains(building.FastInstantiateType))
                    .Select(building => ConvertObject(state?.SelectedVariants ?? [], building)),
            ];
    }

    protected static async Task InitTerritory(Territory territory, BaseTerritoryModel territoryModel, IBuildingsStorage buildingsStorage)
    {
        territory.Init(territoryModel, buildingsStorage);
        await territory.SetupBackground();
    }

    /// <param name="state">What the player has restored; null for only the permanent objects.</param>
    protected static async Task SetupTerritory(Territory territory, TerritoryState? state)
    {
        if (state != null) await territory.SetupOpenedBuildings(state);
        await territory.SetupAlwaysObjects();
    }

    IEnumerator ProcessFinalAnimationCoroutine(Territory territory, List<string> objectsToAnimate, List<string> objectsToShowAndHide, Action? callback)
    {
        _instantiateInProcessFlag = true;
        try
        {
            yield return territory.FastInstantiateBuildings(objectsToAnimate, objectsToShowAndHide);
            yield return new Pause(RestAfterBuildUp);
        }
        finally
        {
            InstantiateInProcessFlag = false;
        }
        callback?.Invoke();
    }
}
