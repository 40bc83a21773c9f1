using System.Collections;
using core;
using engine.scene;
using engine.tasks;
using model.content;
using model.user;
using views;
using world.organizer;

namespace world;

/// <summary>The base of scenes with a territory to restore.</summary>
public abstract class BaseWorldController : BaseViewerController
{
    /// <summary>Half the height of the world that the camera shows.</summary>
    public const float CameraSize = 300;

    /// <summary>Seconds for a look at what has been built, before anyone talks about it. In the meantime the camera goes back.</summary>
    public const float AdmirationTime = RestorationCamera.Return;

    /// <summary>Seconds in which the player sees the finished territory.</summary>
    const float RestAfterBuildUp = 0.7f;

    [Bound] Territory _activeTerritory;
    bool _instantiateInProcessFlag;
    RestorationCamera? _camera;

    public Territory ActiveTerritory => _activeTerritory;

    /// <summary>Buildings rise or go: nothing opens by itself meanwhile. Its end is announced.</summary>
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

    /// <summary>Back to what stands before the finished territory builds itself up.</summary>
    public void HideBuildings() => ActiveTerritory.HideBuildings();

    /// <summary>Changes the territory as a completed quest wants it.</summary>
    /// <param name="callback">What follows. Nothing opens by itself before it has ended.</param>
    public void PrecessQuestComplete(CompleteQuestParams quest, Func<Task> callback)
    {
        Run(Restore());

        IEnumerator Restore()
        {
            InstantiateInProcessFlag = true;
            _camera ??= new RestorationCamera(SystemController.CameraManager.MainCamera);
            try
            {
                if (ActiveTerritory.FindRoom(quest.AnimationObjects) is { } place) _camera.GoTo(place);
                var hiding = Run(ActiveTerritory.HideBuildings(quest.HideAnimationObjects));
                var rising = Run(ActiveTerritory.InstantiateBuildings(quest.AnimationObjects));
                yield return Run(ActiveTerritory.UpdateBuildings(quest.UpdateIndices));
                yield return rising;
                yield return hiding;
                _camera.GoBack();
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

    /// <summary>The finished territory builds itself up once more, in the looks that the player has chosen.</summary>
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

    /// <summary>The look that was chosen for a building, else the first.</summary>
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

    /// <param name="state">What the player has restored; null for what is always there alone.</param>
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
