using System.Runtime.Serialization;
using MessagePack;
using model.content;

namespace model.events.hub;

/// <summary>A place is restored with the food that won levels bring.</summary>
[MessagePackObject]
public sealed class FoodEventModel : BaseHubEventModel;

/// <summary>A place, its levels and its tasks.</summary>
[MessagePackObject]
public sealed class FoodEventStage : HubEventStage, IBuildingsStorage
{
    [Key(20)] public FoodEventQuestModel QuestModel = new();
    [Key(21)] public BaseTerritoryModel? TerritoryModel;
    [Key(23)] public int ItemCountByWin;

    /// <summary>Food to begin with.</summary>
    [Key(24)] public int DefaultItemCount;

    [Key(26)] public BubbleModel? StartBubble;

    /// <summary>Follows the number in the names of the levels.</summary>
    [Key(27)] public string LevelsPrefix = "";

    [Key(28)] public int LevelsCount;

    public BuildingModel? GetBuildingByID(string buildingID) => TerritoryModel?.AvailableBuildings.Find(building => building.ID == buildingID);

    /// <summary>The food that all tasks take together.</summary>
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
