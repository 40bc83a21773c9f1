using System.Runtime.Serialization;
using MessagePack;
using model.config;
using Newtonsoft.Json;

namespace model.content;

/// <summary>The territories that the player restores one after another.</summary>
[MessagePackObject]
public sealed class WorldModel : IBuildingsStorage, IMessagePackSerializationCallbackReceiver
{
    [Key(0)] public List<TerritoryModel> Territories = [];

    /// <summary>Whether the HUD shows once, automatically, what the restoration of a territory pays.</summary>
    [Key(1)] public bool needForceShowTooltip;

    readonly Dictionary<string, TerritoryModel> _territories = [];
    readonly Dictionary<string, (BuildingModel Building, string Territory)> _buildings = [];
    List<TerritoryModel>? _ordered;

    /// <summary>The chain of territories, starting with the first one. Throws if it has no end.</summary>
    [IgnoreMember, JsonIgnore] public IReadOnlyList<TerritoryModel> OrderedTerritories => _ordered ??= Order();

    public TerritoryModel? GetTerritoryByID(string? territoryID) => _territories.GetValueOrDefault(territoryID ?? "");

    /// <summary>Finds a building or one of its looks by id. Throws for an unknown id.</summary>
    public BuildingModel GetBuildingByID(string buildingID) => Find(buildingID).Building;

    /// <summary>Throws if there is no such building.</summary>
    public string GetTerritoryIdByBuildingId(string buildingID) => Find(buildingID).Territory;

    /// <summary>Returns the next territories, nearest first, as far as they exist.</summary>
    public List<TerritoryModel> GetNextTerritories(string currentTerritoryID, int countOfNextTerritories)
    {
        var next = new List<TerritoryModel>();
        var current = GetTerritoryByID(currentTerritoryID);
        while (next.Count < countOfNextTerritories && (current = GetTerritoryByID(current?.NextTerritoryID)) != null) next.Add(current);
        return next;
    }

    public void OnBeforeSerialize() { }

    /// <summary>Throws if territories share an id or a content group, or if buildings share an id.</summary>
    public void OnAfterDeserialize()
    {
        _ordered = null;
        _territories.Clear();
        _buildings.Clear();
        var groups = new HashSet<ResourceGroup>();
        foreach (var territory in Territories)
        {
            if (!groups.Add(territory.ResourceGroup))
                throw new InvalidDataException($"Resource group {territory.ResourceGroup} doesn't match with territory model {territory.ID}");
            _territories.Add(territory.ID, territory);
            foreach (var building in territory.AvailableBuildings)
            {
                _buildings.Add(building.ID, (building, territory.ID));
                foreach (var look in building.Variants ?? []) _buildings.Add(look, (building.CreateVariant(look), territory.ID));
            }
        }
    }

    [OnDeserialized]
    void OnAfterDeserialize(StreamingContext context) => OnAfterDeserialize();

    (BuildingModel Building, string Territory) Find(string id)
    {
        if (_buildings.TryGetValue(id, out var found)) return found;
        string mistake = $"Building {id} not exist";
        ModelLog.Error(mistake);
        throw new KeyNotFoundException(mistake);
    }

    List<TerritoryModel> Order()
    {
        var chain = new List<TerritoryModel>();
        var current = Territories.Find(territory => territory.IsFirstTerritory);
        while (current != null)
        {
            if (chain.Contains(current)) throw new InvalidDataException($"Territory {current.ID} contains more than once");
            chain.Add(current);
            if (current.NextTerritoryID == "") return chain;
            current = GetTerritoryByID(current.NextTerritoryID);
        }
        throw new InvalidDataException("Incorrect territory order");
    }
}

/// <summary>A scene whose buildings can be looked up.</summary>
public interface IBuildingsStorage
{
    BuildingModel? GetBuildingByID(string buildingID);
}
