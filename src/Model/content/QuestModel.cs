/*
 * Holds the quests together with an index of their ids by territory. MessagePack and Json.NET
 * reach the same callback through different hooks, and it rebuilds the index. Until it has run,
 * every territory seems to have no quests.
 */
using System.Runtime.Serialization;
using MessagePack;

namespace model.content;

[MessagePackObject]
public sealed class Quests
{
    [Key(0)] public QuestModel QuestModel = new();
}

/// <summary>The quests that restore the world.</summary>
[MessagePackObject]
public sealed class QuestModel : BaseQuestStorage<CoreQuestItemModel>, IMessagePackSerializationCallbackReceiver
{
    readonly Dictionary<string, List<string>> _territoryQuests = [];

    /// <summary>
    /// Gives an empty list for an unknown territory, so callers need no null check.
    /// </summary>
    public IReadOnlyList<string> GetQuestsForTerritory(string territoryID) => _territoryQuests.GetValueOrDefault(territoryID) ?? [];

    public int GetTerritoryQuestsCount(string territoryID) => GetQuestsForTerritory(territoryID).Count;

    public void OnBeforeSerialize() { }

    public void OnAfterDeserialize()
    {
        // Keeps a repeated call from leaving outdated territories behind.
        _territoryQuests.Clear();
        foreach (var territory in Quests.GroupBy(quest => quest.territoryId, quest => quest.id))
            _territoryQuests[territory.Key] = [.. territory];
        GenerateDependencies();
    }

    [OnDeserialized]
    void OnAfterDeserialize(StreamingContext context) => OnAfterDeserialize();
}
