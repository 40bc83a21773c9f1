/*
 * Keeps a list of quests with two lookups built from it: quests by id, and the quests that lead to
 * each one. GenerateDependencies must run after Quests is filled or changed, since until then
 * GetQuestById doesn't see the change.
 */
using MessagePack;
using model.config;
using Newtonsoft.Json;

namespace model.content;

/// <summary>A line of quests.</summary>
public abstract class BaseQuestStorage<T> : BaseModel where T : BaseQuestItemModel
{
    [Key(0)] public List<T> Quests = [];

    /// <summary>The quests that lead to each quest, in the order of the line.</summary>
    [IgnoreMember, JsonIgnore] public Dictionary<string, List<string>> QuestDependences = [];

    readonly Dictionary<string, T> _questDictionary = [];

    public T? GetQuestById(string id) => _questDictionary.GetValueOrDefault(id);

    public void GenerateDependencies()
    {
        QuestDependences.Clear();
        _questDictionary.Clear();
        foreach (var quest in Quests)
        {
            QuestDependences[quest.id] = [];
            _questDictionary[quest.id] = quest;
        }
        // Needs a second pass because a quest may lead to one later in the list, whose entry must
        // already exist. Ids without a quest are ignored, and Distinct keeps a repeated id from
        // adding the same predecessor twice.
        foreach (var quest in Quests)
            foreach (var next in quest.nextQuestsId.Distinct())
                if (QuestDependences.TryGetValue(next, out var dependences)) dependences.Add(quest.id);
    }
}
