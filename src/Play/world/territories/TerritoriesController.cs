using core;
using engine.draw;
using model.config;
using model.user;
using popups;
using views;
using views.dialogs;
using views.resources;

namespace world.territories;

/// <summary>State of a territory on the map.</summary>
public enum CardStatus
{
    None = 0,
    Completed = 1,
    InProcess = 2,
    Locked = 3,

    /// <summary>Its picture is not loaded yet.</summary>
    Load = 4,

    /// <summary>It has just been unlocked.</summary>
    New = 5,
}

/// <param name="AsyncOperations">The pictures that are already loaded. The map releases them.</param>
/// <param name="OpenAfterHide">Opens again when the player closes the map.</param>
public sealed record TerritoriesWindowParam(List<ICachedResource> AsyncOperations, Window OpenAfterHide);

/// <summary>Knows which territory the world shows, and opens the map.</summary>
public sealed class TerritoriesController : BaseController, IPopupBlocker, IDisposable
{
    const int MostProbed = 10, MostPreviews = 5;

    public TerritoriesController()
    {
        foreach (var territory in State.TerritoryStates) OpenedBuildings.Restore(territory, SystemController.User.quests, SystemModel);
        ResetCurrentTerritory();
        SystemController.ViewManager.SceneShown += OnSceneShown;
        SystemController.LoaderController.Showing += MarkOnMap;
    }

    /// <summary>The territory that the world shows when it opens next.</summary>
    public string CurrentShowingTerritory { get; set; } = "";

    /// <summary>Whether the player is changing the looks of buildings.</summary>
    public bool ReselectInProgress { get; set; }

    bool IPopupBlocker.IsBusy => ReselectInProgress;

    public CustomDebug.Logger TerritoriesLogger { get; } = CustomDebug.RegisterLogger("territories_logger");

    static WorldState State => SystemController.User.worldState;

    public void ResetCurrentTerritory() => CurrentShowingTerritory = State.GetCurrentTerritory().ID ?? "";

    /// <summary>Shows the territory with open tasks, or else the last one.</summary>
    public void SetLastAvailableLocation() =>
        CurrentShowingTerritory = SystemController.User.quests.activeQuests.FirstOrDefault()?.proto.territoryId
            ?? SystemModel.WorldModel.OrderedTerritories[^1].ID;

    public CardStatus GetCardStatus(string territoryId) =>
        SystemController.User.quests.IsTerritoryComplete(territoryId) ? CardStatus.Completed
        : territoryId == State.CurrentTerritoryID ? CardStatus.InProcess
        : CardStatus.Locked;

    public string GetTerritoryPreviewSprite(string territoryId) =>
        $"{territoryId}_grade_{(GetCardStatus(territoryId) == CardStatus.Completed ? 1 : 0)}";

    /// <summary>Opens the map when the pictures that it shows first are loaded.</summary>
    /// <param name="hideWindow">Hidden for the map.</param>
    /// <param name="customTerritoryId">The territory that the map shows first; empty for the one that the player is restoring.</param>
    /// <param name="openAfterHide">Opens again when the player closes the map.</param>
    public void OpenTerritoriesWindow(Window hideWindow = Window.Empty, string customTerritoryId = "", Window openAfterHide = Window.Empty)
    {
        var (views, resources) = (SystemController.ViewManager, SystemController.ResourceManager);
        ActionSystemController.RemoveAction(Priority.OpenWorldMapAfterCompleteLocation);
        ActionSystemController.RemoveAction(Priority.OpenTerritoryAfterPackLoadedCompleteLocation);
        State.TerritoryWindowId = customTerritoryId == "" ? State.CurrentTerritoryID : customTerritoryId;
        if (resources.GetResourceGroup(Window.TerritoriesWin) == ResourceGroup.none)
        {
            views.UpdatePanelsForCurrentScene();
            return;
        }
        var pictures = FindPreviews().Select(resources.LoadCachedResource<Sprite>).ToList<ICachedResource>();
        var loading = new PackLoaderWinParams(() => pictures.Select(static picture => picture.Task), () =>
            views.Show<BaseUIController<TerritoriesWindowParam>, TerritoriesWindowParam>(
                Window.TerritoriesWin, new TerritoriesWindowParam(pictures, openAfterHide), withHide: Window.PackLoaderWin));
        views.Show<PackLoaderWinController, PackLoaderWinParams>(Window.PackLoaderWin, loading, withHide: hideWindow);
    }

    /// <summary>Remembers the next territory until its content is loaded.</summary>
    public void SetWaitingNextLoc(string territoryId) => State.WaitingNextLoc = territoryId;

    public void ClearWaitingNextLoc() => State.WaitingNextLoc = "";

    public void Dispose()
    {
        SystemController.ViewManager.SceneShown -= OnSceneShown;
        SystemController.LoaderController.Showing -= MarkOnMap;
    }

    void MarkOnMap(Scene scene) => SystemController.LoaderController.PlaceOnMap = scene == Scene.World ? CurrentShowingTerritory : "";

    /// <summary>The content of the next territory may have arrived while the player was away.</summary>
    void OnSceneShown(Scene scene)
    {
        if (scene != Scene.World || State.WaitingNextLoc is not { Length: > 0 } waiting || waiting != State.NextTerritoryID()) return;
        if (SystemController.ExpansionController.IsPackDownloaded(SystemModel.WorldModel.GetTerritoryByID(waiting)!.ResourceGroup))
            ActionSystemController.AddAction(Priority.OpenTerritoryAfterPackLoadedCompleteLocation, _ => OpenTerritoriesWindow(), blockByLimit: false);
    }

    /// <summary>Returns the pictures around the first visible territory, as far as their content is loaded.</summary>
    List<string> FindPreviews()
    {
        var territories = SystemModel.WorldModel.OrderedTerritories;
        int place = territories.ToList().FindIndex(static territory => territory.ID == State.TerritoryWindowId);
        return [.. Enumerable.Range(place - 2, MostProbed).Where(index => index >= 0 && index < territories.Count).Select(index => territories[index])
            .Where(static territory => SystemController.ExpansionController.IsPackDownloaded(territory.ResourceGroup))
            .Take(MostPreviews).Select(territory => GetTerritoryPreviewSprite(territory.ID))];
    }
}
