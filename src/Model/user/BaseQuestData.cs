/*
 * Moves quests by id from an active list to a completed one, raising an event at each step;
 * subclasses supply the active entry through CreateActive. Neither list rejects a repeated id.
 */
using model.config;
using Newtonsoft.Json;

namespace model.user;

/// <summary>The progress in one line of quests.</summary>
public abstract class BaseQuestData<TItem> : BaseModel, IQuestData where TItem : IActiveQuest
{
    /// <summary>In the order of completion.</summary>
    public List<string> completedQuests = [];

    public List<TItem> activeQuests = [];

    public event Action<string>? QuestStarted;
    public event Action<string>? QuestCompleted;

    /// <summary>
    /// Evaluated lazily over the live list, so copy it before starting or completing quests in a
    /// loop.
    /// </summary>
    [JsonIgnore] public IEnumerable<string> ActiveQuests => activeQuests.Select(quest => quest.Id);
    [JsonIgnore] public IEnumerable<string> CompletedQuests => completedQuests;

    public bool IsQuestActive(string id) => activeQuests.Exists(quest => quest.Id == id);

    public bool IsQuestCompleted(string id) => completedQuests.Contains(id);

    public void StartQuest(string id)
    {
        activeQuests.Add(CreateActive(id));
        QuestStarted?.Invoke(id);
    }

    /// <summary>Completes a quest. During the event, it is both completed and still active.</summary>
    public void CompleteQuest(string id)
    {
        completedQuests.Add(id);
        QuestCompleted?.Invoke(id);
        // Searched after the event, as listeners may have changed the list; -1 means the quest was
        // not active.
        var index = activeQuests.FindIndex(quest => quest.Id == id);
        if (index >= 0) activeQuests.RemoveAt(index);
    }

    public void ClearQuests()
    {
        // Replaced, not emptied, so references to the old lists keep their contents.
        completedQuests = [];
        activeQuests = [];
    }

    protected abstract TItem CreateActive(string id);
}
