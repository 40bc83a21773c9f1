using analytics;
using core;
using model.content;
using popups;

namespace world.organizer;

/// <summary>Leads the player along the quests: who completes one pays for it and gets those that follow.</summary>
public sealed class QuestController : BaseController, IPopupBlocker
{
    readonly CommonQuestStorage _questStorage;

    /// <param name="coreQuestStorage">The quests of the world. A player who has none of them to do gets the next ones.</param>
    public QuestController(BaseQuestStorage<CoreQuestItemModel> coreQuestStorage)
    {
        _questStorage = new CommonQuestStorage(coreQuestStorage.Quests);
        var progress = SystemController.User.quests;
        if (progress.activeQuests.Count > 0) return;
        if (progress.completedQuests.Count == 0)
        {
            if (coreQuestStorage.Quests.Find(static quest => quest.isFirstQuest) is { } first) StartQuest(first);
            return;
        }
        foreach (string id in progress.completedQuests)
            if (coreQuestStorage.GetQuestById(id) is { } quest) StartNextQuests(quest);
    }

    /// <summary>The world shows what a quest has changed; nothing opens by itself meanwhile.</summary>
    public bool VisualLock { get; private set; }

    bool IPopupBlocker.IsBusy => VisualLock;

    public void SetQuestInProcessLock(bool locked) => VisualLock = locked;

    public bool CanBeCompleted(BaseQuestItemModel quest) => quest.CanBeCompleted(SystemController.User);

    /// <param name="needSpendStar">The player pays for it.</param>
    /// <returns>False, and nothing has changed, when it is not active or the player cannot pay for it.</returns>
    public bool TryCompleteQuest(BaseQuestItemModel quest, bool needSpendStar)
    {
        var progress = quest.GetQuestData(SystemController.User);
        if (!progress.IsQuestActive(quest.id) || needSpendStar && !quest.TrySpend(SystemController.User)) return false;
        progress.CompleteQuest(quest.id);
        StatisticController.SendQuestEvent("complete", quest.id, quest.GetCost());
        StartNextQuests(quest);
        return true;
    }

    /// <summary>Begins the line of an event.</summary>
    public void StartExternalQuest(BaseQuestItemModel quest) => StartQuest(quest);

    /// <summary>Adds the line of an event.</summary>
    public void UpdateQuestStorage(IEnumerable<BaseQuestItemModel> questStorage) => _questStorage.UpdateQuests(questStorage);

    void StartNextQuests(BaseQuestItemModel quest)
    {
        var progress = quest.GetQuestData(SystemController.User);
        foreach (string id in quest.nextQuestsId)
        {
            if (progress.IsQuestActive(id) || progress.IsQuestCompleted(id) || _questStorage.GetQuestById(id) is not { } next) continue;
            if (_questStorage.QuestDependences[id].TrueForAll(progress.IsQuestCompleted)) StartQuest(next);
        }
    }

    static void StartQuest(BaseQuestItemModel quest)
    {
        quest.GetQuestData(SystemController.User).StartQuest(quest.id);
        StatisticController.SendQuestEvent("new", quest.id, quest.GetCost());
    }
}
