/*
 * Chooses how a daily task is counted, from its type alone. Create tries its arms from top to
 * bottom: types with their own controller first, then the event items, and whatever is left goes
 * to FindGoal, which looks for a counter on the match-3 board. Create only builds the controller;
 * counting starts with its Init. CreateAutoMatchSeries is kept out of FindGoal because it takes
 * the best single level instead of a sum: with 3 collected, a level with 5 adds 2, and a level
 * with 2 adds nothing.
 */
using model.content;
using model.user;
using static model.content.DailyQuestType;
using Goal = match3.model.LevelData.AdditionalGoalType;

namespace daily.quests;

/// <summary>Assigns each type of daily task to the class that counts it.</summary>
public static class DailyQuestKinds
{
    /// <summary>Returns null if the feature for the task is missing, because it could never be completed.</summary>
    public static BaseDailyQuestController? Create(DailyQuestData quest) => quest.type switch
    {
        WinLevel => new WinLevelDailyQuestController(quest),
        WinLevelWith5MovesLeft => new WinLevelDailyQuestController(quest) { WithXMovesLeft = 5 },
        WinLevelsOnFirstTry => new WinLevelDailyQuestController(quest) { NeededAttempts = 1 },
        WinLevelsOnFirstTryWithoutLose => new WinLevelDailyQuestController(quest) { NeededAttempts = 1, InRow = true },
        WinHardLevel => new WinLevelDailyQuestController(quest) { NeededDifficult = 1 },
        WinExtraHardLevel => new WinLevelDailyQuestController(quest) { NeededDifficult = 2 },
        GetStars => new StarsDailyQuestController(quest, isSpend: false),
        SpendStars => new StarsDailyQuestController(quest, isSpend: true),
        GetMoney => new MoneyDailyQuestController(quest, isSpend: false),
        SpendMoney => new MoneyDailyQuestController(quest, isSpend: true),
        GetCollectiblesItems => new GetCollectiblesItemsQuestController(quest),
        _ when AsksForItems(quest.type) => new CollectItemsQuestController(quest),
        CompleteQuest => new QuestDailyQuestController(quest),
        OpenLocation => new OpenLocationDailyQuestController(quest),
        SendClanMessage => new SendClanMessageQuestController(quest),
        AskForLivesInClan => new AskForLivesQuestController(quest),
        CreateAutoMatchSeries => new CollectInMatch3DailyQuestController(quest, Goal.AutomatchSeries, append: false),
        _ => FindGoal(quest.type) is { } goal ? new CollectInMatch3DailyQuestController(quest, goal) : null,
    };

    /// <summary>Whether the task counts items from an event or the season, and can only be completed while that is active.</summary>
    public static bool AsksForItems(DailyQuestType type) =>
        type is GetTournament2Items or GetRaceItems or GetClanTournamentItems or GetRulerItems or GetBattlePassItems or GetSkillItems;

    /// <summary>
    /// Finds the board counter for a task type, as the last resort of Create. A type that already
    /// has an arm there does not get this far, so adding it here as well would have no effect. Null
    /// makes Create return null, so a type missing from both switches gets no controller. Names
    /// differ between the two enums: CollectRedChips gives Goal.Apple, whose count is then added up
    /// over the won levels.
    /// </summary>
    static Goal? FindGoal(DailyQuestType type) => type switch
    {
        CollectGreenChips => Goal.Leaf,
        CollectRedChips => Goal.Apple,
        CollectBlueChips => Goal.Blueberry,
        CollectYellowChips => Goal.Banana,
        MatchRocketWithAnySpecChip => Goal.MatchRocketWithAnySpecChip,
        MatchBombWithAnySpecChip => Goal.MatchBombWithAnySpecChip,
        MatchSweeperWithAnySpecChip => Goal.MatchSweeperWithAnySpecChip,
        MatchPinwheelWithAnySpecChip => Goal.MatchPinwheelWithAnySpecChip,
        MatchRocketWithPinwheel => Goal.MatchRocketWithPinwheel,
        MatchSweeperWithPinwheel => Goal.MatchSweeperWithPinwheel,
        MatchBombWithPinwheel => Goal.MatchBombWithPinwheel,
        MatchPinwheelWithPinwheel => Goal.MatchPinwheelWithPinwheel,
        MatchAnySpecChips => Goal.MatchAnySpecChipsWithAnySpecChips,
        CreateRocket => Goal.CreateRocket,
        CreateSweeper => Goal.CreateSweeper,
        CreateBomb => Goal.CreateBomb,
        CreatePinwheel => Goal.CreatePinwheel,
        CreateAnySpecChips => Goal.CreateAnySpecChips,
        CreateAutoMatch => Goal.Automatch,
        DestroyAnyBlockers => Goal.AllBlockers,
        DestroyBlocks => Goal.Block,
        _ => null,
    };
}
