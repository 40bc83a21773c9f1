namespace model.user;

/// <summary>Which quests of a line the player has started and finished, whatever line it is.</summary>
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

/// <summary>A quest that was started and is not finished.</summary>
public interface IActiveQuest
{
    string Id { get; }
}
