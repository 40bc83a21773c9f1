/*
 * Checks what the controller of each type of daily task counts, and which tasks the generator may
 * choose. Counting tests start a task through Begin and then change the player's data directly,
 * since the controllers react to those changes. The choosing tests set limits, themes and rewards
 * in the model and ask DailyQuestsGenerator for a decision or a whole board. One test in between
 * checks that the player's segment selects another configuration.
 */
using daily.quests;
using match3.model;
using model.config;
using model.content;
using model.content.boosters;
using model.user;
using spares.events;
using static model.content.DailyQuestType;
using Goal = match3.model.LevelData.AdditionalGoalType;

namespace tests.daily;

/// <summary>What daily tasks count, and which ones can be chosen for a day.</summary>
public sealed class DailyQuestKindsTests : IDisposable
{
    readonly RunningGame _game = new();

    public DailyQuestKindsTests() => _game.Start();

    static UserData User => RunningGame.System.User;
    static DailyQuestsModel Model => RunningGame.System.SystemModel.DailyQuestsModel;

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// The three wins below have 1, 1 and 2 tries, so two count as first tries, and only the one
    /// with 5 moves left reaches that limit. Difficulty 1 is hard and 2 is extra hard. Each win
    /// brings 4 apples, which makes 12 red chips. For the series of 3, 5 and 4 the longest counts,
    /// not the sum.
    /// </summary>
    [Theory]
    [InlineData(WinLevel, 3)]
    [InlineData(WinLevelsOnFirstTry, 2)]
    [InlineData(WinLevelWith5MovesLeft, 1)]
    [InlineData(WinHardLevel, 1)]
    [InlineData(WinExtraHardLevel, 1)]
    [InlineData(CollectRedChips, 12)]
    [InlineData(CreateAutoMatchSeries, 5)]
    [InlineData(GetStars, 4)]
    [InlineData(SpendStars, 1)]
    public void Every_type_of_task_counts_its_own_events(DailyQuestType type, int expected)
    {
        User.stars.Add(0, RewardSource.NONE);
        var quest = Begin(type);
        WinLevelWith(tries: 1, moves: 5, difficulty: 0, series: 3);
        WinLevelWith(tries: 1, moves: 4, difficulty: 1, series: 5);
        WinLevelWith(tries: 2, moves: 0, difficulty: 2, series: 4);
        User.stars.Add(4, RewardSource.NONE);
        User.stars.Spend(1, 0f);
        Assert.Equal(expected, quest.collectedCount);
    }

    /// <summary>
    /// The stock changes once for the first booster and twice for the second. NONE counts all three
    /// changes, and BOOSTER_2 only its own two.
    /// </summary>
    [Theory]
    [InlineData(TYPE.NONE, 3)]
    [InlineData(TYPE.BOOSTER_2, 2)]
    public void A_task_about_boosters_counts_each_change_of_their_stock(TYPE type, int expected)
    {
        User.boosters = [new() { type = TYPE.BOOSTER_1 }, new() { type = TYPE.BOOSTER_2 }];
        var task = new BoostersDailyQuestController(new DailyQuestData { targetCount = 100 }, type);
        task.Init();
        User.boosters[0].value++;
        // Adding five at once is still one change, and the decrease below counts like an increase.
        User.boosters[1].value += 5;
        User.boosters[1].value--;
        task.Dispose();
        // These changes come after Dispose and must not be counted any more.
        User.boosters.ForEach(static booster => booster.value++);
        Assert.Equal(expected, task.Quest.collectedCount);
    }

    [Fact]
    public void A_lost_level_breaks_a_row_of_wins()
    {
        var quest = Begin(WinLevelsOnFirstTryWithoutLose);
        WinLevelWith(tries: 1);
        Assert.Equal(1, quest.collectedCount);
        // Two attempts without a new win mean a lost level. The row is broken when the player
        // returns to the world, so the world is shown again.
        User.gameData!.LevelAttempts = 2;
        var showing = RunningGame.System.ViewManager.Show(Scene.World, needToRestartScene: true);
        _game.StepUntil(() => showing.IsCompleted);
        Assert.Equal(0, quest.collectedCount);
    }

    /// <summary>
    /// The condition asks for more than 1. Segment 1 does not meet it and keeps the base target of
    /// 2, while segment 2 leads to the configuration with 9.
    /// </summary>
    [Theory]
    [InlineData(1, 2)]
    [InlineData(2, 9)]
    public void Players_who_regularly_complete_all_tasks_get_longer_ones(int segment, int expected)
    {
        RunningGame.System.SystemModel.SegmentationModel = new SegmentationModel
        {
            segmentations =
            [
                new() { type = SegmentationEntityType.daily_quests,
                    segments = [new()
                    {
                        id = 7,
                        items =
                        [
                            new() { conditions = [new() { type = SegmentConditionType.daily_quests_segment, comparison = ComparisonType.more, value = "1" }] },
                        ],
                    }] },
            ],
        };
        _game.Content["configs", "daily_quests_bin"] = RecordCodec.Write(new DailyQuestsModel { baseQuestsTarget = [2] });
        // The id of the matching segment, 7, is the end of this name. The base configuration above
        // is in the binary format, this one is plain JSON.
        _game.Content["configs", "daily_quests_seg_7"] = """{ "baseQuestsTarget": [9] }""";
        User.segmentationData.dailyQuestsSegment_v2 = segment;
        // The segment has to be worked out first, because the reload of the model depends on it.
        RunningGame.System.SegmentationController.Update(SegmentationEntityType.daily_quests);
        RunningGame.System.UpdateDailyQuestsModelModel();
        Assert.Equal([expected], Model.baseQuestsTarget);
    }

    /// <summary>
    /// Of 50 levels 47 are won, so 3 can be asked for but not 4. With the offset of 2 not even one
    /// hard level may be required. Of three quests one is done, which leaves 2.
    /// </summary>
    [Theory]
    [InlineData(DailyQuestBlockerType.EnoughLevel, 3, 4)]
    [InlineData(DailyQuestBlockerType.EnoughHardLevel, 0, 1)]
    [InlineData(DailyQuestBlockerType.AvailableQuest, 2, 3)]
    public void No_task_requires_more_than_exists(DailyQuestBlockerType blocker, int most, int tooMany)
    {
        User.MaxCompletedMatch3Level = 47;
        RunningGame.System.SystemModel.Match3Levels.Quantity = 50;
        Model.winHardLevelOffset = 2;
        RunningGame.System.SystemModel.Quests.QuestModel.Quests = [new() { id = "one" }, new() { id = "two" }, new() { id = "three" }];
        User.quests.completedQuests.Add("one");
        var quest = new DailyQuestModel { type = WinLevel, blockers = [blocker] };
        Assert.Equal((false, true), (DailyQuestsGenerator.Blocked(quest, most), DailyQuestsGenerator.Blocked(quest, tooMany)));
    }

    [Fact]
    public void Tasks_are_chosen_from_each_theme_in_turn()
    {
        // There are four places, but only three of the tasks below can be chosen, so the last
        // target stays unused.
        Model.baseQuestsTarget = [3, 10, 20, 30];
        Model.questsByThemes =
        [
            new() { quests = [new() { type = WinLevel }, new() { type = GetStars, coefficient = 2 }] },
            new() { quests = [new() { type = CollectRedChips, coefficient = 0.1f }, new() { type = GetRaceItems },
                new() { type = SpendStars, blockers = [DailyQuestBlockerType.CompletedLevel] }] },
        ];
        Model.possibleRewardsForQuest =
        [
            new() { questIndex = 0,
                rewards = [new StarsRewardItem { type = RewardType.stars, stars = 1 }, new BattlePassItemRewardItem { type = RewardType.battle_pass_item }] },
        ];
        var board = new DailyQuestsGenerator(new Random(5)).Generate();
        // Without a controller for races, and without the level for the last task, there are fewer tasks.
        Assert.Equal([WinLevel, GetStars, CollectRedChips], board.Select(static quest => quest.type).Order());
        // Red chips are the only possible task of the second theme. As the themes take turns, that
        // task must be first or second, whichever theme begins.
        Assert.Contains(CollectRedChips, board.Take(2).Select(static quest => quest.type));
        // The target is the base of the place times the coefficient, cut to a whole number but at
        // least 1. Stars in the second place need 2 * 10 = 20; red chips in the first give 0.3 and
        // are raised to 1.
        for (int i = 0; i < board.Count; i++)
            Assert.Equal(board[i].type switch { WinLevel => 1f, GetStars => 2, _ => 0.1f } * Model.baseQuestsTarget[i] is var target and >= 1 ? (int)target : 1,
                board[i].targetCount);
        // Only the first place has rewards configured, yet each task must get one. The battle pass
        // item is never chosen here.
        Assert.All(board, static quest => Assert.IsType<StarsRewardItem>(Assert.Single(quest.reward!.rewards)));
    }

    /// <summary>
    /// The target of 100 is far above what the tests collect, so no task is completed and stops
    /// counting early.
    /// </summary>
    static DailyQuestData Begin(DailyQuestType type)
    {
        var quest = new DailyQuestData { type = type, targetCount = 100 };
        DailyQuestKinds.Create(quest)!.Init();
        return quest;
    }

    /// <summary>
    /// Raising the completed level is what the controllers take for a win. The level's data and the
    /// attempts must be in place before that, because they are read at that moment.
    /// </summary>
    static void WinLevelWith(int tries, int moves = 0, int difficulty = 0, int series = 0)
    {
        var level = User.LevelData = new LevelData { difficult = difficulty, MovesCount = moves };
        // The apples are the same for each win, and they are what the task for red chips counts.
        level.SetAdditionalGoalCount(Goal.Apple, 4);
        level.SetAdditionalGoalCount(Goal.AutomatchSeries, series);
        User.gameData!.LevelAttempts = tries;
        User.gameData.MaxCompletedMatch3Level++;
    }
}
