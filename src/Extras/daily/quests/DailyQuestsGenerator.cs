using clans;
using collectibles;
using core;
using model.config;
using model.content;
using model.user;
using rewards;
using static model.content.DailyQuestBlockerType;

namespace daily.quests;

/// <summary>Chooses the tasks of a day: one from each theme in turn, until the configured number is reached.</summary>
public sealed class DailyQuestsGenerator(Random random) : BaseController
{
    const int MinutesADay = 24 * 60;

    static DailyQuestsModel Model => SystemModel.DailyQuestsModel;

    /// <summary>Returns the tasks. There are fewer if the themes contain no more that the player can complete today.</summary>
    public List<DailyQuestData> Generate()
    {
        var rewards = Shuffle(Model.possibleRewardsForQuest);
        var themes = Shuffle(Model.questsByThemes).ConvertAll(theme => Shuffle(theme.quests));
        var board = new List<DailyQuestData>();
        int before;
        do
        {
            before = board.Count;
            foreach (var theme in themes)
                if (board.Count < Model.baseQuestsTarget.Count && Draw(theme, rewards, board) is { } quest) board.Add(quest);
        }
        while (board.Count > before);
        return board;
    }

    /// <summary>Replaces rewards that the player can no longer receive, such as medals for a season that is complete.</summary>
    public void RenewRewards(List<DailyQuestData> board)
    {
        foreach (var (slot, quest) in board.Index())
        {
            bool isTaken = quest.collectedCount >= quest.targetCount && !quest.HasReward;
            if (!isTaken && quest.reward?.rewards.Exists(static reward => reward.CanDisplay(SystemController)) == false)
                quest.reward = GetRandomRewardModel(Model.possibleRewardsForQuest, slot);
        }
    }

    /// <summary>Whether the player cannot complete the task before the next day.</summary>
    public static bool Blocked(DailyQuestModel quest, int target) =>
        quest.blockers.Exists(blocker => IsBlockedBy(blocker, target)) || DailyQuestKinds.AsksForItems(quest.type) && !CanCollect(quest.type, target);

    static bool IsBlockedBy(DailyQuestBlockerType blocker, int target)
    {
        int level = SystemController.User.MaxCompletedMatch3Level, levels = SystemModel.Match3Levels.Quantity;
        return blocker switch
        {
            LevelCap => SystemController.ViewManager.CurrentScene == Scene.LevelCap,
            EnoughLevel => level + target > levels,
            EnoughHardLevel => level + target + Model.winHardLevelOffset >= levels,
            AvailableQuest => SystemModel.Quests.QuestModel.Quests.Count < target + SystemController.User.quests.completedQuests.Count,
            CompletedLevel => level < 200,
            CollectiblesAvailable => !Features.Get<CollectiblesController>().CheckCondition(),
            ClanAvailable => Features.Get<ClansController>() is var clans && !(clans.CheckCondition() && clans.IsUserInClan()),
            // Events and the season decide themselves whether there is enough time, whatever is configured.
            _ => false,
        };
    }

    static bool CanCollect(DailyQuestType quest, int target)
    {
        return Features.All<IHaveDailyItems>()
            .Any(source => source.ItemsQuest == quest && source.CanCollect(target, Features.Get<DailyQuestsController>().GetRemainingTime()));
    }

    DailyQuestData? Draw(List<DailyQuestModel> theme, List<PossibleRewardsForDailyQuest> rewards, List<DailyQuestData> board)
    {
        int slot = board.Count;
        foreach (var template in theme)
        {
            int target = (int)MathF.Round(template.coefficient * Model.baseQuestsTarget[slot]);
            if (board.Exists(known => known.type == template.type) || Blocked(template, target)) continue;
            var quest = new DailyQuestData
            {
                type = template.type, locale = template.locale, image = template.image,
                canShowOnPrelose = template.canShowOnPrelose, preloseLocale = template.preloseLocale, targetCount = Math.Max(target, 1),
            };
            if (DailyQuestKinds.Create(quest) == null) continue;
            quest.reward = GetRandomRewardModel(rewards, slot);
            return quest;
        }
        return null;
    }

    /// <summary>Returns a random reward for this position, or for another one if none of them is currently possible.</summary>
    RewardModel GetRandomRewardModel(List<PossibleRewardsForDailyQuest> rewards, int questIndex)
    {
        var candidates = GetRewards(rewards.Find(possible => possible.questIndex == questIndex));
        if (candidates.Count == 0) candidates = [.. rewards.SelectMany(GetRewards)];
        return new RewardModel { rewards = candidates.Count == 0 ? [] : [candidates[random.Next(candidates.Count)]] };
    }

    static List<IReward> GetRewards(PossibleRewardsForDailyQuest? possible) => [.. possible?.rewards.Where(CanPromise) ?? []];

    /// <summary>Whether the player can receive the reward: cards need an album, and medals a season that lasts another day.</summary>
    static bool CanPromise(IReward reward) => reward.CanDisplay(SystemController)
        && (reward.Type != RewardType.battle_pass_item || Features.Get<IHaveMedals>().CanShowOffer(1, MinutesADay))
        && (reward.Type is not (RewardType.collectible or RewardType.collectible_x_card)
            || Features.Get<CollectiblesController>().CheckCondition());

    /// <summary>Returns the entries in random order. The last one always moves, so that even short lists change.</summary>
    List<T> Shuffle<T>(List<T> entries)
    {
        List<T> list = [.. entries];
        for (int i = list.Count - 1; i >= 0; i--)
        {
            int other = random.Next(list.Count - 1);
            (list[i], list[other]) = (list[other], list[i]);
        }
        return list;
    }
}
