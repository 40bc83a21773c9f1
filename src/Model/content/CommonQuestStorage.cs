namespace model.content;

/// <summary>Several lines of quests as one. The line that brings a quest first keeps it.</summary>
public sealed class CommonQuestStorage : BaseQuestStorage<BaseQuestItemModel>
{
    public CommonQuestStorage(IEnumerable<BaseQuestItemModel> questsList) => UpdateQuests(questsList);

    /// <summary>Adds the quests of another line to those that are known.</summary>
    public void UpdateQuests(IEnumerable<BaseQuestItemModel> questsList)
    {
        var known = Quests.Select(quest => quest.id).ToHashSet();
        Quests.AddRange(questsList.Where(quest => known.Add(quest.id)));
        GenerateDependencies();
    }
}
