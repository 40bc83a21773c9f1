using model.config;
using model.content;

namespace model.user;

/// <summary>The quests of the town, which restore its buildings and cost stars.</summary>
public sealed class QuestData : BaseQuestData<QuestDataItem>
{
    /// <summary>The completed level at which a reminder was last considered.</summary>
    public int lastShowTutorialReminderLevel = -100;

    static QuestModel Config => systemModel.Quests.QuestModel;

    public int GetCurrentDay() => 0;

    public int GetTerritoryLength(string territory) => Config.GetTerritoryQuestsCount(territory);

    public int GetTerritoryCompleted(string territory) =>
        completedQuests.Count(id => Config.GetQuestById(id)?.territoryId == territory);

    /// <summary>Returns a value from 0 to 1; 1 for a territory without quests.</summary>
    public float GetTerritoryProgress(string territory) =>
        GetTerritoryLength(territory) is var length and > 0 ? (float)GetTerritoryCompleted(territory) / length : 1;

    public bool IsTerritoryComplete(string territory) => GetTerritoryCompleted(territory) == GetTerritoryLength(territory);

    /// <summary>Returns the quests in the configured order, including active ones.</summary>
    public List<CoreQuestItemModel> GetUncompletedQuests(string territory) =>
        [.. Config.GetQuestsForTerritory(territory).Where(id => !IsQuestCompleted(id)).Select(id => Config.GetQuestById(id)!)];

    /// <summary>Removes active quests that no longer exist in the configuration. If none is left, the next ones start with the game.</summary>
    public void Update()
    {
        foreach (var quest in activeQuests.Where(quest => Config.GetQuestById(quest.Id) == null).ToList())
        {
            ModelLog.Error($"The active quest {quest.Id} is not configured");
            activeQuests.Remove(quest);
        }
    }

    protected override QuestDataItem CreateActive(string id) => new() { Id = id };
}
