using System.Runtime.Serialization;
using model.config;
using Newtonsoft.Json;

namespace model.user;

/// <summary>The player's position in the chain of territories, and the state of each one.</summary>
public sealed class WorldState : BaseModel
{
    /// <summary>Raised when a territory is entered for the first time.</summary>
    public event Action? UnlockNewLocation;

    /// <summary>Chosen looks by building, while a state of an older version is converted.</summary>
    [JsonIgnore] public Dictionary<string, int> SelectedIndexes = [];

    public List<TerritoryState> TerritoryStates = [];
    public string? CurrentTerritoryID;

    /// <summary>The territory for which the window of territories was last opened.</summary>
    [JsonIgnore] public string? TerritoryWindowId;

    /// <summary>The next territory, while its content is being downloaded.</summary>
    public string? WaitingNextLoc;

    [Passing] public string? LastTerritoryCardAnim;

    public TerritoryState GetCurrentTerritory() => GetTerritoryByID(CurrentTerritoryID) ?? SetCurrentTerritory(CurrentTerritoryID);

    public TerritoryState SetCurrentTerritory(string? id)
    {
        CurrentTerritoryID = id;
        if (GetTerritoryByID(id) is { } known) return known;

        var entered = new TerritoryState { ID = id };
        if (systemModel.WorldModel.GetTerritoryByID(id) is { } territory) entered.OpenedBuildings = [.. territory.StartBuildings];
        else ModelLog.Error($"The territory {id} is not configured");
        TerritoryStates.Add(entered);
        UnlockNewLocation?.Invoke();
        return entered;
    }

    /// <summary>A newer game may have territories that this one does not know. The player is then moved to the last known one.</summary>
    public void Update()
    {
        if (IsKnown(CurrentTerritoryID)) return;
        if ((TerritoryStates.FindLast(static entered => IsKnown(entered.ID))?.ID ?? systemModel.WorldModel.Territories.FirstOrDefault()?.ID) is { } known)
            SetCurrentTerritory(known);
    }

    public TerritoryState? GetTerritoryByID(string? id) => TerritoryStates.Find(territory => territory.ID == id);

    public bool NextTerritoryExist() => NextTerritoryID() != "";

    /// <summary>Returns an empty text for the last territory.</summary>
    public string NextTerritoryID() => systemModel.WorldModel.GetTerritoryByID(CurrentTerritoryID)?.NextTerritoryID ?? "";

    static bool IsKnown(string? id) => systemModel.WorldModel.GetTerritoryByID(id) != null;

    [OnDeserialized]
    void StayInKnownTerritory(StreamingContext context) => CurrentTerritoryID ??= TerritoryStates.LastOrDefault()?.ID;
}
