using System.Collections;
using System.Numerics;
using analytics;
using core;
using engine;
using engine.draw;
using engine.scene;
using engine.tasks;
using model.config;
using model.content;
using model.user;
using views;
using views.resources;
using world.buildings;

namespace world;

/// <summary>The visible buildings of a territory, and everything that changes them.</summary>
public sealed partial class Territory : BaseViewCoreController
{
    const int FramesPerSecond = 30;

    /// <summary>Longer parts of a building, such as ropes and beams of light, may leave the camera's view.</summary>
    const float LongestPart = 350;

    /// <summary>What windows of all shapes show together. Pictures of the ground can be larger, but nothing is drawn there.</summary>
    static readonly Vector2 Painted = new(1400, 800);

    readonly List<Building> _installedBuildings = [];

    /// <summary>Kept until the territory is destroyed, so that nothing is loaded twice.</summary>
    readonly List<ICachedResource> _loadOperations = [];

    [Bound] WorldSprite _background;
    [Bound] Node _buildingsParent;
    IBuildingsStorage _buildingsStorage = null!;

    public BaseTerritoryModel CurrentTerritoryModel { get; private set; } = null!;

    /// <summary>The part of the world that can be shown.</summary>
    public Rect Ground
    {
        get
        {
            var size = Vector2.Min(_background.Sprite?.Size ?? Vector2.Zero, Painted);
            return new Rect(_background.Node.ToWorld(-size / 2), size * _background.Node.WorldScale);
        }
    }

    /// <summary>Converts frames to seconds. Territories are always configured for 30 frames per second, whatever the real rate.</summary>
    public static float FramesToTime(int frames) => (float)frames / FramesPerSecond;

    public void Init(BaseTerritoryModel territoryModel, IBuildingsStorage buildingsStorage)
    {
        (CurrentTerritoryModel, _buildingsStorage) = (territoryModel, buildingsStorage);
        Node.Require<WorldMover>().SetParams(territoryModel.WideOffset, territoryModel.TightOffset, territoryModel.WideSize, territoryModel.TightSize);
    }

    /// <summary>Loads all pictures of the territory and shows its ground.</summary>
    public async Task SetupBackground()
    {
        await SystemController.ResourceManager.LoadGroup(
            CurrentTerritoryModel.ResourceGroup, ResourceSource.WorldScene, CurrentTerritoryModel.SpriteName).LoadingTask;
        var background = Load<Sprite>(CurrentTerritoryModel.SpriteName);
        await background.Task;
        _background.Sprite = background.Result();
        _background.Node.ActiveSelf = _background.Sprite != null;
    }

    /// <summary>Shows everything that the player has restored. Completes when it is loaded.</summary>
    public Task SetupOpenedBuildings(TerritoryState state) => SetupAll(state.OpenedBuildings.Select(id =>
    {
        string building = id is [.., '_', 'v', _] ? id[..^3] : id;
        return (_buildingsStorage.GetBuildingByID(id), state.OverridedBuildingAnimIndices.Find(index => index.BuildingId == building)?.AnimIndex ?? 0);
    }));

    /// <summary>Shows the permanent objects. Completes when they are loaded.</summary>
    public async Task SetupAlwaysObjects()
    {
        var loads = CurrentTerritoryModel.AlwaysObjects.Select(Load<Node>).ToList();
        foreach (var load in loads)
        {
            await load.Task;
            if (Exists) load.Result()?.Clone(_buildingsParent);
        }
    }

    /// <summary>Returns the first building with this id, or null.</summary>
    public Building? GetBuilding(string id) => _installedBuildings.Find(building => building.Model.ID == id);

    /// <summary>Removes the buildings that a completed quest replaces.</summary>
    public IEnumerator HideBuildings(List<HideObjectParams> objectsToHide)
    {
        float maxTime = 0;
        foreach (var hidden in objectsToHide)
        {
            if (GetBuilding(hidden.ID) is not { } building) continue;
            maxTime = Math.Max(maxTime, building.GetMaxAnimationTime());
            if (hidden.Force) Remove(building);
            else yield return building.Hide();
        }
        yield return new Pause(maxTime);
        foreach (var hidden in objectsToHide) Remove(GetBuilding(hidden.ID));
    }

    /// <summary>Returns the area in the world that buildings take up with everything that moves around them, or null if they have no view.</summary>
    public async Task<Rect?> FindRoom(List<string> buildings)
    {
        var corners = new List<Vector2>();
        foreach (var model in FindModels(buildings))
        {
            var load = Load<Node>(model.ID);
            await load.Task;
            var pictures = load.Result()?.AllBelow<WorldSprite>().Where(static picture => picture is { Alpha: > 0, Sprite: not null }) ?? [];
            corners.AddRange(pictures.Where(static (picture, index) => index == 0 || picture.Sprite!.Size.X < LongestPart).SelectMany(FindCorners)
                .Select(corner => new Vector2(model.Position.X, model.Position.Y) + corner));
        }
        return corners.Count == 0 || !Exists ? null : Rect.Around([.. corners.Select(_buildingsParent.ToWorld)]);
    }

    /// <summary>Shows the construction of a completed quest's buildings.</summary>
    public IEnumerator InstantiateBuildings(List<string> objectsToAnimate) => WaitAll(FindModels(objectsToAnimate).Select(InstantiateLater));

    /// <summary>Shows the changes that a completed quest makes to buildings.</summary>
    public IEnumerator UpdateBuildings(List<BuildingUpdateParams>? objectToUpdate) => WaitAll((objectToUpdate ?? []).Select(UpdateBuilding));

    /// <inheritdoc cref="UpdateBuildings"/>
    public Task UpdateBuildingsAsync(List<BuildingUpdateParams>? objectToUpdate) => RunAsync(UpdateBuildings(objectToUpdate));

    /// <summary>Loads looks before the player tries them.</summary>
    public void LoadPreviewBuilding(List<string> buildings) => Run(PreloadBuildings(buildings));

    /// <summary>Shows a look that the player can choose. Does nothing if it is already shown.</summary>
    public async Task ShowPreview(string id, bool withAnim, bool withBounce)
    {
        if (GetBuilding(id) != null || _buildingsStorage.GetBuildingByID(id) is not { } model) return;
        await RunAsync(SetupBuilding(model, withAnim, null, 0));
        if (withBounce) BounceBuilding(id);
    }

    /// <summary>Removes the previewed building without an animation.</summary>
    public void HidePreview(string id) => Remove(GetBuilding(id));

    public void BounceBuilding(string id)
    {
        if (GetBuilding(id) is { } building) Run(building.Bounce());
    }

    protected override void OnDestroy()
    {
        var resources = SystemController.ResourceManager;
        resources.ReleaseCachedResources(_loadOperations);
        if (CurrentTerritoryModel is { } shown) resources.ReleaseGroup(shown.ResourceGroup, ResourceSource.WorldScene, shown.SpriteName);
    }

    CachedResource<T> Load<T>(string key) where T : class
    {
        var load = SystemController.ResourceManager.LoadCachedResource<T>(key);
        _loadOperations.Add(load);
        return load;
    }

    /// <summary>Returns the corners of the visible part, without its shadow.</summary>
    static IEnumerable<Vector2> FindCorners(WorldSprite picture)
    {
        var sprite = picture.Sprite!;
        var area = sprite.Covered.Intersect(new Rect(Vector2.Zero, sprite.Size));
        Vector2[] corners = [area.Min, area.Max, new(area.Left, area.Top), new(area.Right, area.Bottom)];
        return corners.Select(corner => picture.Node.ToWorld(corner - sprite.Pivot * sprite.Size));
    }

    IEnumerable<BuildingModel> FindModels(IEnumerable<string> ids) => ids.Select(_buildingsStorage.GetBuildingByID).OfType<BuildingModel>();

    /// <summary>Shows buildings without their construction. Skips unknown ones and those without a view.</summary>
    async Task SetupAll(IEnumerable<(BuildingModel? Model, int Idle)> buildings)
    {
        int left = 0;
        foreach (var (model, idle) in buildings.ToList())
        {
            if (model == null) continue;
            left++;
            Run(SetupBuilding(model, playInstallAnim: false, _ => left--, idle));
        }
        await Wait.While(() => left > 0 && Exists);
    }

    /// <summary>Creates a building. Used for all of them.</summary>
    /// <param name="afterInstantiate">Called before it moves, with null if it has no view.</param>
    IEnumerator SetupBuilding(BuildingModel model, bool playInstallAnim, Action<Building?>? afterInstantiate, int idleIndex)
    {
        StatisticController.SendActionsEvent("territory_controller", "setup_building", 0, model.ID);
        var load = Load<Node>(model.ID);
        yield return load.Task;
        if (load.Result()?.Get<Building>() == null)
        {
            Log.Warning($"Can't instantiate building: {model.ID}");
            StatisticController.SendActionsEvent("territory_controller", "fail_setup_building", 0, model.ID);
            afterInstantiate?.Invoke(null);
            yield break;
        }
        var building = load.Result()!.Clone(_buildingsParent).Require<Building>();
        building.Init(model);
        _installedBuildings.Add(building);
        afterInstantiate?.Invoke(building);
        yield return building.Setup(playInstallAnim, idleIndex);
        StatisticController.SendActionsEvent("territory_controller", "setup_building", 1, model.ID);
    }

    IEnumerator InstantiateLater(BuildingModel model)
    {
        yield return new Pause(model.InstantiateSecondsDelay);
        yield return SetupBuilding(model, playInstallAnim: true, null, 0);
    }

    IEnumerator UpdateBuilding(BuildingUpdateParams update)
    {
        yield return new Pause(FramesToTime(update.FramesDelay));
        if (GetBuilding(update.BuildingId ?? "") is { } building) yield return building.UpdateIdle(update.AnimIndex, update.PlayTransition);
    }

    IEnumerator PreloadBuildings(IEnumerable<string> ids)
    {
        foreach (string id in ids) yield return Load<Node>(id).Task;
    }

    void Remove(Building? building)
    {
        if (building == null) return;
        _installedBuildings.Remove(building);
        building.Node.Destroy();
    }

    IEnumerator WaitAll(IEnumerable<IEnumerator> routines) => CoroutineHelper.WaitAll([.. routines.Select(Run)]);

    Task RunAsync(IEnumerator steps)
    {
        var routine = Run(steps);
        return routine.IsDone ? Task.CompletedTask : Wait.Until(() => routine.IsDone);
    }
}
