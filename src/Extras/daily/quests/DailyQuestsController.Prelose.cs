using System.Globalization;
using core;
using level.prelose;
using model.config;
using model.content;
using static model.content.DailyQuestType;

namespace daily.quests;

/// <summary>Calculates the progress that is lost when the player gives up a level.</summary>
partial class DailyQuestsController
{
    public PreloseProgress PreloseProgress => PreloseProgress.DailyQuests;
    public bool CanShowPreloseRegularPoint() => CheckCondition() && ContainsProgressForCurrentQuest();
    public bool CanShowPreloseWinPoint() => CheckCondition() && ContainsProgressForCompleteCurrentQuest();

    /// <summary>Whether the level would bring progress for a task.</summary>
    public bool ContainsProgressForCurrentQuest() => FindQuestsAtStake(almostCompleted: false).Count > 0;

    /// <summary>Whether the level would complete a task.</summary>
    public bool ContainsProgressForCompleteCurrentQuest() => FindQuestsAtStake(almostCompleted: true).Count > 0;

    public PrelosePointData GetPreloseRegularPointData(int levelDifficulty)
    {
        var (quest, count) = GetUncompletedRandomQuest(almostCompleted: false);
        return new PrelosePointData(quest.Quest.image ?? "", count > 0 ? count.ToString(CultureInfo.InvariantCulture) : "",
            LocalizationManager.GetTranslation("Match3LevelQuitConfirmWindow_LostRewards_op_dq_progress"));
    }

    public PreloseWinPointData GetPreloseWinPointData()
    {
        var (quest, count) = GetUncompletedRandomQuest(almostCompleted: true);
        return new PreloseWinPointData(quest.Quest.image ?? "", count, LocalizationManager.GetTranslation(quest.Quest.preloseLocale ?? ""),
            quest.Quest.reward ?? new RewardModel(), "prelose_reward_box_blue");
    }

    /// <summary>Returns a random one of these tasks, and its progress from the current board.</summary>
    (BaseDailyQuestController Quest, int Count) GetUncompletedRandomQuest(bool almostCompleted)
    {
        var quests = FindQuestsAtStake(almostCompleted);
        var quest = quests[Chance.Play.Next(quests.Count)];
        return (quest, quest is CollectInMatch3DailyQuestController ? quest.GetLevelProgress() : 0);
    }

    List<BaseDailyQuestController> FindQuestsAtStake(bool almostCompleted) => SystemController.User.LevelData == null ? [] : _questControllers.FindAll(quest =>
        quest.Quest.canShowOnPrelose && !quest.IsCompleted() && CanBeLost(quest.Quest.type)
        && quest.GetLevelProgress() is var progress and > 0 && (!almostCompleted || quest.Quest.collectedCount + progress >= quest.Quest.targetCount));

    /// <summary>Whether the task can be shown as a loss. For other types, an unfinished level says too little about the progress.</summary>
    static bool CanBeLost(DailyQuestType type) => type is WinLevel or GetStars or WinLevelsOnFirstTry or WinHardLevel or WinExtraHardLevel
        or CollectGreenChips or CollectRedChips or CollectBlueChips or CollectYellowChips
        or MatchRocketWithAnySpecChip or MatchBombWithAnySpecChip or MatchSweeperWithAnySpecChip or MatchPinwheelWithAnySpecChip
        or CreateRocket or CreateSweeper or CreateBomb or CreatePinwheel;
}
