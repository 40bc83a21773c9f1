namespace model.user;

/// <summary>The started and finished quests of a line.</summary>
public interface IQuestData
{
    event Action<string>? QuestStarted;
    event Action<string>? QuestCompleted;

    IEnumerable<string> ActiveQuests { get; }
    IEnumerable<string> CompletedQuests { get; }

    bool IsQuestActive(string id);
    bool IsQuestCompleted(string id);
    void StartQuest(string id);
    void CompleteQuest(string id);
    void ClearQuests();
}

/// <summary>A quest that has been started, but not finished.</summary>
public interface IActiveQuest
{
    string Id { get; }
}
