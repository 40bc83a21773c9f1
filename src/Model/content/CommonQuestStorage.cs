namespace model.content;

/// <summary>Several lines of quests combined. A quest belongs to the first line that contains it.</summary>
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
