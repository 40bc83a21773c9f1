using core;
using model.config;
using model.user;

namespace world;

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

/// <summary>Knows which territory the world shows, and leads to the map of all of them.</summary>
public sealed class TerritoriesController : BaseController
{
    public TerritoriesController()
    {
        foreach (var territory in State.TerritoryStates) OpenedBuildings.Restore(territory, SystemController.User.quests, SystemModel);
        ResetCurrentTerritory();
    }

    /// <summary>The territory that the world is to show when it opens next.</summary>
    public string CurrentShowingTerritory { get; set; } = "";

    /// <summary>The player chooses other looks for what he has restored.</summary>
    public bool ReselectInProgress
    {
        get;
        set
        {
            field = value;
            ReselectChanged?.Invoke();
        }
    }

    public Action? ReselectChanged { get; set; }

    public CustomDebug.Logger TerritoriesLogger { get; } = CustomDebug.RegisterLogger("territories_logger");

    static WorldState State => SystemController.User.worldState;

    public void ResetCurrentTerritory() => CurrentShowingTerritory = State.GetCurrentTerritory().ID ?? "";

    /// <summary>Where there is still something to do; else the end of the way.</summary>
    public void SetLastAvailableLocation() =>
        CurrentShowingTerritory = SystemController.User.quests.activeQuests.FirstOrDefault()?.proto.territoryId ?? SystemModel.WorldModel.OrderedTerritories[^1].ID;

    public CardStatus GetCardStatus(string territoryId) =>
        SystemController.User.quests.IsTerritoryComplete(territoryId) ? CardStatus.Completed
        : territoryId == State.CurrentTerritoryID ? CardStatus.InProcess
        : CardStatus.Locked;

    public string GetTerritoryPreviewSprite(string territoryId) =>
        $"{territoryId}_grade_{(GetCardStatus(territoryId) == CardStatus.Completed ? 1 : 0)}";

    /// <param name="hideWindow">Makes room for the map.</param>
    /// <param name="customTerritoryId">What the map shows first; empty for the territory that the player restores.</param>
    public void OpenTerritoriesWindow(Window hideWindow = Window.Empty, string customTerritoryId = "")
    {
        State.TerritoryWindowId = customTerritoryId == "" ? State.CurrentTerritoryID : customTerritoryId;
        SystemController.ViewManager.Show(Window.TerritoriesWin, withHide: hideWindow);
    }

    /// <summary>The next territory, while its content is still to come.</summary>
    public void SetWaitingNextLoc(string territoryId) => State.WaitingNextLoc = territoryId;

    public void ClearWaitingNextLoc() => State.WaitingNextLoc = "";
}
