using core;
using engine.draw;
using model.config;
using model.user;
using popups;
using views;
using views.dialogs;
using views.resources;

namespace world.territories;

/// <summary>How far a territory is on the map.</summary>
public enum CardStatus
{
    None = 0,
    Completed = 1,
    InProcess = 2,
    Locked = 3,

    /// <summary>Its picture is still to come.</summary>
    Load = 4,

    /// <summary>It has just been opened.</summary>
    New = 5,
}

/// <param name="AsyncOperations">The pictures that are there already. The map releases them.</param>
/// <param name="OpenAfterHide">Comes back when the player closes the map.</param>
public sealed record TerritoriesWindowParam(List<ICachedResource> AsyncOperations, Window OpenAfterHide);

/// <summary>Knows which territory the world shows, and leads to the map of all of them.</summary>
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

    /// <summary>The territory that the world is to show when it opens next.</summary>
    public string CurrentShowingTerritory { get; set; } = "";

    /// <summary>The player chooses other looks for what he has restored.</summary>
    public bool ReselectInProgress { get; set; }

    bool IPopupBlocker.IsBusy => ReselectInProgress;

    public CustomDebug.Logger TerritoriesLogger { get; } = CustomDebug.RegisterLogger("territories_logger");

    static WorldState State => SystemController.User.worldState;

    public void ResetCurrentTerritory() => CurrentShowingTerritory = State.GetCurrentTerritory().ID ?? "";

    /// <summary>Where there is still something to do; else the end of the way.</summary>
    public void SetLastAvailableLocation() =>
        CurrentShowingTerritory = SystemController.User.quests.activeQuests.FirstOrDefault()?.proto.territoryId
            ?? SystemModel.WorldModel.OrderedTerritories[^1].ID;

    public CardStatus GetCardStatus(string territoryId) =>
        SystemController.User.quests.IsTerritoryComplete(territoryId) ? CardStatus.Completed
        : territoryId == State.CurrentTerritoryID ? CardStatus.InProcess
        : CardStatus.Locked;

    public string GetTerritoryPreviewSprite(string territoryId) =>
        $"{territoryId}_grade_{(GetCardStatus(territoryId) == CardStatus.Completed ? 1 : 0)}";

    /// <summary>Opens the map once the pictures that it shows first are there.</summary>
    /// <param name="hideWindow">Makes room for the map.</param>
    /// <param name="customTerritoryId">What the map shows first; empty for the territory that the player restores.</param>
    /// <param name="openAfterHide">Comes back when the player closes the map.</param>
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

    /// <summary>The next territory, while its content is still to come.</summary>
    public void SetWaitingNextLoc(string territoryId) => State.WaitingNextLoc = territoryId;

    public void ClearWaitingNextLoc() => State.WaitingNextLoc = "";

    public void Dispose()
    {
        SystemController.ViewManager.SceneShown -= OnSceneShown;
        SystemController.LoaderController.Showing -= MarkOnMap;
    }

    void MarkOnMap(Scene scene) => SystemController.LoaderController.PlaceOnMap = scene == Scene.World ? CurrentShowingTerritory : "";

    /// <summary>The content of the next territory may have come while the player was away.</summary>
    void OnSceneShown(Scene scene)
    {
        if (scene != Scene.World || State.WaitingNextLoc is not { Length: > 0 } waiting || waiting != State.NextTerritoryID()) return;
        if (SystemController.ExpansionController.IsPackDownloaded(SystemModel.WorldModel.GetTerritoryByID(waiting)!.ResourceGroup))
            ActionSystemController.AddAction(Priority.OpenTerritoryAfterPackLoadedCompleteLocation, _ => OpenTerritoriesWindow(), blockByLimit: false);
    }

    /// <summary>The pictures of the territories around the one that the map shows first, as far as their content is there.</summary>
    List<string> FindPreviews()
    {
        var territories = SystemModel.WorldModel.OrderedTerritories;
        int place = territories.ToList().FindIndex(static territory => territory.ID == State.TerritoryWindowId);
        return [.. Enumerable.Range(place - 2, MostProbed).Where(index => index >= 0 && index < territories.Count).Select(index => territories[index])
            .Where(static territory => SystemController.ExpansionController.IsPackDownloaded(territory.ResourceGroup))
            .Take(MostPreviews).Select(territory => GetTerritoryPreviewSprite(territory.ID))];
    }
}
