using analytics;
using core;
using model.content;
using popups;

namespace world.organizer;

/// <summary>Manages the player's quests: takes the price of a completed one, and starts those that follow.</summary>
public sealed class QuestController : BaseController, IPopupBlocker
{
    readonly CommonQuestStorage _questStorage;

    /// <param name="coreQuestStorage">The quests of the world. If the player has no active one, the next ones start.</param>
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

    /// <summary>Whether the world is showing the changes of a quest. No windows open automatically in the meantime.</summary>
    public bool VisualLock { get; private set; }

    /// <summary>Whether the player can afford one of the active quests.</summary>
    public bool CanCompleteAny => SystemController.User.quests.activeQuests.Exists(quest => CanBeCompleted(quest.proto));

    bool IPopupBlocker.IsBusy => VisualLock;

    public void SetQuestInProcessLock(bool locked) => VisualLock = locked;

    public bool CanBeCompleted(BaseQuestItemModel quest) => quest.CanBeCompleted(SystemController.User);

    /// <param name="needSpendStar">Whether the player pays for it.</param>
    /// <returns>False, without any change, if the quest is not active or the player cannot afford it.</returns>
    public bool TryCompleteQuest(BaseQuestItemModel quest, bool needSpendStar)
    {
        var progress = quest.GetQuestData(SystemController.User);
        if (!progress.IsQuestActive(quest.id) || needSpendStar && !quest.TrySpend(SystemController.User)) return false;
        progress.CompleteQuest(quest.id);
        StatisticController.SendQuestEvent("complete", quest.id, quest.GetCost());
        StartNextQuests(quest);
        return true;
    }

    /// <summary>Starts the quests of an event.</summary>
    public void StartExternalQuest(BaseQuestItemModel quest) => StartQuest(quest);

    /// <summary>Adds the quests of an event.</summary>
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
