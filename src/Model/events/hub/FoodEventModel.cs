using System.Runtime.Serialization;
using MessagePack;
using model.content;

namespace model.events.hub;

/// <summary>An event in which food from won levels restores a place.</summary>
[MessagePackObject]
public sealed class FoodEventModel : BaseHubEventModel;

/// <summary>A place with its levels and tasks.</summary>
[MessagePackObject]
public sealed class FoodEventStage : HubEventStage, IBuildingsStorage
{
    [Key(20)] public FoodEventQuestModel QuestModel = new();
    [Key(21)] public BaseTerritoryModel? TerritoryModel;
    [Key(23)] public int ItemCountByWin;

    /// <summary>Initial amount of food.</summary>
    [Key(24)] public int DefaultItemCount;

    [Key(26)] public BubbleModel? StartBubble;

    /// <summary>The suffix in the names of its levels, after the number.</summary>
    [Key(27)] public string LevelsPrefix = "";

    [Key(28)] public int LevelsCount;

    public BuildingModel? GetBuildingByID(string buildingID) => TerritoryModel?.AvailableBuildings.Find(building => building.ID == buildingID);

    /// <summary>Returns the total cost of all tasks.</summary>
    public int GetMaxCost() => QuestModel.Quests.Sum(quest => quest.GetCost());
}

/// <summary>The tasks of a stage.</summary>
[MessagePackObject]
public sealed class FoodEventQuestModel : BaseQuestStorage<FoodEventQuestItemModel>, IMessagePackSerializationCallbackReceiver
{
    public void OnBeforeSerialize() { }

    public void OnAfterDeserialize() => GenerateDependencies();

    [OnDeserialized]
    void OnAfterDeserialize(StreamingContext context) => OnAfterDeserialize();
}
