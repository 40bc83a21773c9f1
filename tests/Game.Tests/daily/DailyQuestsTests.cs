/*
 * Follows the daily tasks through a whole cycle: they are created, make progress, pay their reward
 * in the window, and give way to those of the next day. The constructor starts a game with two
 * possible tasks and raises the player to the level that unlocks them. Tests then change the
 * player's data, call EndDay to make the day run out, and step the game so that the controller and
 * its window can react. Money and the task data show whether a reward was paid exactly once.
 */
using core;
using daily.quests;
using hud;
using match3.model;
using model.config;
using model.content;
using model.user;
using popups;
using views;
using tests.server;
using static model.content.DailyQuestType;

namespace tests.daily;

/// <summary>The daily tasks, from one day to the next.</summary>
public sealed class DailyQuestsTests : IDisposable
{
    readonly RunningGame _game = new();

    public DailyQuestsTests()
    {
        foreach (string name in new[] { "DailyQuestsWindow", "DailyQuestsHelpWindow", "SalesIconsContainer" })
            _game.Content["gui", name] = AuthoredViews.Find(name);
        _game.Content["expansion_29_daily_quests", "DailyQuestsWidget"] = AuthoredViews.Find("DailyQuestsWidget");
        // One task comes from each theme. Winning needs 2 levels; for stars 2 * 0.25 is raised to
        // 1, so a single star completes that task. The places pay 10 and 20 coins, 30 together,
        // and the tests below count on these sums.
        _game.Content["configs", "main_config_bin"] = RecordCodec.Write(new SystemModel
        {
            Match3Levels = new Match3Levels { Quantity = 50 },
            DailyQuestsModel = new DailyQuestsModel
            {
                available = true, availableAtLevel = 5, baseQuestsTarget = [2, 2],
                questsByThemes =
                [
                    new() { name = "wins", quests = [new() { type = WinLevel, preloseLocale = "a level" }] },
                    new() { name = "stars", quests = [new() { type = GetStars, coefficient = 0.25f }, new() { type = GetRaceItems }] },
                ],
                possibleRewardsForQuest = [Coins(0, 10), Coins(1, 20)],
            },
        });
        _game.Start();
        var showing = Views.Show(Scene.World, needToRestartScene: true);
        _game.StepUntil(() => showing.IsCompleted);
        // The player is still below level 5, so there must be no tasks. They appear within two
        // steps of reaching it.
        Assert.Empty(Data.quests);
        User.gameData!.MaxCompletedMatch3Level = 5;
        _game.Step(2);
    }

    static UserData User => RunningGame.System.User;
    static DailyQuestsData Data => User.dailyQuests_v2;
    static DailyQuestsController Quests => RunningGame.System.GameController.DailyQuestsController;
    static ViewManager Views => RunningGame.System.ViewManager;
    /// <summary>
    /// Null while the window does not exist, which tests use to wait for it to open by itself.
    /// </summary>
    static DailyQuestsWindowController? Open => Views.Get<DailyQuestsWindowController>(Window.DailyQuestsWindow);
    static int Money => User.money.GetValue(MoneyData.Types.Hard);

    static IEnumerable<DailyQuestsWindowItemPresenter> Rows => Open!.Node.AllBelow<DailyQuestsWindowItemPresenter>();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_done_task_pays_once_and_the_next_day_brings_new_ones()
    {
        Assert.Equal(2, Data.quests.Count);
        int money = Money;
        string day = Data.id!;
        User.gameData!.MaxCompletedMatch3Level = 6;
        Assert.False(Find(WinLevel).HasReward);
        User.gameData.MaxCompletedMatch3Level = 7;
        User.gameData.MaxCompletedMatch3Level = 8;
        // The levels 6 and 7 reach the target of 2, and the third win is no longer counted.
        Assert.Equal((true, 2), (Find(WinLevel).HasReward, Find(WinLevel).collectedCount));

        Show();
        Assert.Equal([WinLevel, GetStars], Rows.Select(static row => row.QuestData.type));
        var claim = Open!.GetTutorialElement("ReadyToClaim")!;
        _game.Tap(claim.Position);
        // The second tap at the same place must not pay again; the sum below has the reward only
        // once.
        _game.Tap(claim.Position);
        _game.Step(120);
        int reward = Find(WinLevel).reward!.rewards[0].Value;
        Assert.Equal((money + reward, false), (Money, Find(WinLevel).HasReward));
        // The claimed task has moved below the other one, so its vertical position is smaller.
        Assert.True(GetRow(WinLevel).Node.AnchoredPosition.Y < GetRow(GetStars).Node.AnchoredPosition.Y);

        EndDay();
        // The new day may bring the same type of task, so the id and the reset count are what
        // prove the change.
        Assert.Equal((false, 0), (day == Data.id, Find(WinLevel).collectedCount));
        // The open window shows the new tasks.
        _game.Step(200);
        Assert.Equal(DailyQuestsWindowItemPresenter.StateType.Progress, GetRow(WinLevel).CurrentState);
        Assert.Equal(money + reward, Money);
    }

    [Fact]
    public void A_task_moves_below_the_others_when_its_reward_is_claimed()
    {
        int money = Money, rewards = Data.quests.Sum(static quest => quest.reward!.rewards[0].Value);
        // Marks both tasks as done directly, without playing for them.
        foreach (var done in Data.quests) (done.collectedCount, done.HasReward) = (done.targetCount, true);
        // This third task is unfinished and has no reward to claim, so it gives the claimed rows
        // something to move below.
        Data.quests.Add(new DailyQuestData { type = WinHardLevel, targetCount = 1, reward = Data.quests[0].reward });
        Show();
        var first = Rows.First().ClaimButton.Position;
        for (int i = 0; i < 2; i++)
        {
            // Both taps hit the same point. The claimed row moves down and the next one takes its
            // place, so the second tap claims the other reward.
            _game.Tap(first);
            _game.Step(90);
        }
        Assert.Equal(money + rewards, Money);
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 1)]
    [InlineData(false, 2)]
    public void Uncollected_rewards_are_given_in_the_window_when_the_day_ends(bool isOpen, int days)
    {
        int money = Money;
        User.stars.Add(1, RewardSource.NONE);
        // One star has completed the task for stars, so only that task's coins are owed.
        int reward = Data.quests.Where(static quest => quest.HasReward).Sum(static quest => quest.reward!.rewards[0].Value);
        if (isOpen) Show();
        // With two days in a row, the reward of the first must be neither lost nor paid twice.
        for (int day = 0; day < days; day++) EndDay();
        _game.Step(600);
        // The stored and the shown amount must agree in the end, so the presentation has to have
        // finished too.
        Assert.Equal((money + reward, money + reward), (Money, User.money.GetViewValue(MoneyData.Types.Hard)));
        Assert.NotNull(Open);
        Assert.DoesNotContain(Data.quests, static quest => quest.HasReward);
    }

    [Fact]
    public void The_tasks_of_yesterday_are_shown_again_briefly()
    {
        foreach (var done in Data.quests) done.HasReward = false;
        // Leaves one uncollected reward, so that the window opens by itself after the day has
        // ended.
        User.stars.Add(1, RewardSource.NONE);
        var yesterday = Data.quests.Select(static quest => quest.type).Order().ToArray();
        EndDay();
        _game.StepUntil(static () => Open != null && Rows.Any());
        Assert.Equal(yesterday, Rows.Select(static row => row.QuestData.type).Order());
        // Both days have the same types of task, so only the data object itself tells yesterday's
        // row from today's.
        Assert.DoesNotContain(Rows.First().QuestData, Data.quests);
        Assert.Null(_game.Find("claimButton"));
        Assert.Null(_game.Find("timerText"));
        _game.Step(180);
        // After a few seconds the rows belong to the new tasks, and the timer, hidden until then,
        // is back.
        Assert.Equal(Data.quests, Rows.Select(static row => row.QuestData));
        Assert.NotNull(_game.Find("timerText"));
    }

    [Fact]
    public void Rewards_of_yesterday_do_not_count_for_the_tasks_of_today()
    {
        // The new theme applies only to the tasks created tomorrow. Its target of 2 * 100 coins is
        // too high for the 30 coins or the 5 below to complete it.
        RunningGame.System.SystemModel.DailyQuestsModel.questsByThemes = [new() { quests = [new() { type = GetMoney, coefficient = 100 }] }];
        Quests.CompleteQuest();
        int money = Money;
        EndDay();
        // Yesterday's 30 coins are paid, but the new task for money still stands at 0. The 5 coins
        // added later prove that it does count.
        Assert.Equal((money + 30, 0), (Money, Find(GetMoney).collectedCount));
        User.money.Add(new MoneyData(MoneyData.Types.Hard, 5), RewardSource.NONE);
        Assert.Equal(5, Find(GetMoney).collectedCount);
    }

    [Fact]
    public void Rewards_of_completed_tasks_are_collected_automatically_and_the_window_shows_that_nothing_is_left()
    {
        int money = Money;
        // Completes both tasks, and nobody taps a button: the 30 coins have to arrive by
        // themselves.
        Quests.CompleteQuest();
        Assert.True(Quests.IsCompleted());
        _game.StepUntil(static () => Open != null);
        _game.Step(400);
        Assert.Equal(money + 30, Money);
        Assert.NotNull(_game.Find("noMoreQuests"));
        Assert.Equal(NotificatorState.Disabled, Quests.GetNotificatorState(out _));
    }

    [Fact]
    public void The_world_shows_the_progress_made_in_a_level()
    {
        // A higher target keeps the task unfinished, so that there is progress to show but no
        // reward.
        Find(WinLevel).targetCount = 5;
        // The controller counts changes and not the difference, so the jump from 5 to 7 is one
        // win.
        User.gameData!.MaxCompletedMatch3Level = 7;
        Assert.True(ActionSystemController.HasAction(Priority.DailyQuestShowProgress));
        Views.Show(UiPanel.SalesIconsContainer);
        _game.StepUntil(static () => Quests.DailyQuestsHudProgressShowing);
        var container = Views.Get<SalesIconsContainer>(UiPanel.SalesIconsContainer)!;
        _game.Step(60);
        Assert.IsType<DailyQuestsWidgetController>(container.CurrentPanelController);
        _game.StepUntil(static () => !Quests.DailyQuestsHudProgressShowing);
        // Once the progress has been shown, the old count has caught up with the new one, so it is
        // not shown again, and the default panel returns.
        Assert.Equal((1, true), (Find(WinLevel).oldCollectedCount, container.ShowingDefaultPanel));
    }

    [Fact]
    public void Giving_up_a_level_shows_which_task_it_would_have_completed()
    {
        User.LevelData = new LevelData();
        Find(WinLevel).targetCount = 2;
        // Takes the other task out, so the answers below depend on the wins alone.
        Find(GetStars).canShowOnPrelose = false;
        // With 0 of 2 wins, the next level would bring progress but not complete the task. At 1 of
        // 2 it would, and then the point for a win is offered with the task's reward.
        Assert.Equal((true, false), (Quests.CanShowPreloseRegularPoint(), Quests.CanShowPreloseWinPoint()));
        User.gameData!.MaxCompletedMatch3Level = 6;
        Assert.True(Quests.CanShowPreloseWinPoint());
        Assert.Same(Find(WinLevel).reward, Quests.GetPreloseWinPointData().RewardModel);
        Find(WinLevel).canShowOnPrelose = false;
        Assert.False(Quests.CanShowPreloseRegularPoint());
    }

    /// <summary>
    /// After five days the segment rises by one if all tasks were done and falls by one if half
    /// were. Segment 3 does not rise further. A change of segment empties the history, while an
    /// unchanged one keeps its five days.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 2, true)] // all five complete
    [InlineData(1, 0.5f, 0, true)]
    [InlineData(3, 1, 3, false)]
    public void Daily_tasks_adapt_to_the_players_recent_success(int segment, float share, int expected, bool startsAnew)
    {
        User.segmentationData.dailyQuestsSegment_v2 = segment;
        for (int day = 0; day < 5; day++)
        {
            if (share == 1) Quests.CompleteQuest();
            else Find(WinLevel).collectedCount = Find(WinLevel).targetCount;
            EndDay();
        }
        Assert.Equal((expected, startsAnew ? 0 : 5), (User.segmentationData.dailyQuestsSegment_v2, Data.progressForPrevQuests.Count));
    }

    [Fact]
    public void New_tasks_arrive_even_after_the_clock_was_wrong()
    {
        string day = Data.id!;
        // A reset time a year ahead is what remains when the clock was wrong. The controller must
        // not wait for it but bring new tasks with at most a day to go.
        Data.resetQuestTime += 365 * TimeUtility.MillisecondsInDay;
        _game.Step(2);
        Assert.NotEqual(day, Data.id);
        Assert.InRange(Quests.GetRemainingTime(), 0, TimeUtility.MillisecondsInDay);
    }

    [Fact]
    public void Without_a_connection_yesterdays_tasks_stay_until_their_rewards_are_collected()
    {
        User.userProfile.ServicesData.AddServiceData(ServiceType.Facebook, "clover");
        ServedGame.Disconnect();
        var asking = RunningGame.System.ServerController.CheckInternetAsync();
        _game.StepUntil(() => asking.IsCompleted);
        Data.quests[0].HasReward = true;
        string day = Data.id!;
        EndDay();
        // Even a long wait does not change the day while a reward is open and there is no
        // connection.
        _game.Step(60 * 100);
        Assert.Equal(day, Data.id);
        // Stands for collecting the reward, after which the new day may begin without a
        // connection.
        Data.quests[0].HasReward = false;
        _game.Step(2);
        Assert.NotEqual(day, Data.id);
    }

    /// <summary>
    /// The given moment is 22:13:20 in UTC, and the next 4 o'clock is 5 hours, 46 minutes and 40
    /// seconds later, or 20,800,000 milliseconds.
    /// </summary>
    [Fact]
    public void A_day_ends_at_the_configured_hour() => Assert.Equal(1_700_020_800_000, DailyQuestsController.GetNextReset(1_700_000_000_000, hour: 4));

    /// <summary>
    /// The place is the task's position on the board, counted from zero.
    /// </summary>
    static PossibleRewardsForDailyQuest Coins(int place, int count) =>
        new() { questIndex = place, rewards = [new MoneyRewardItem { type = RewardType.money, reward = new MoneyData(MoneyData.Types.Hard, count) }] };

    /// <summary>
    /// The task must be on today's board. Look it up again after EndDay, since the list then holds
    /// new objects.
    /// </summary>
    static DailyQuestData Find(DailyQuestType type) => Data.quests.Find(quest => quest.type == type)!;
    static DailyQuestsWindowItemPresenter GetRow(DailyQuestType type) => Rows.First(row => row.QuestData.type == type);

    void Show()
    {
        Views.Show<DailyQuestsWindowController, bool>(Window.DailyQuestsWindow, false);
        _game.Step(120);
    }

    /// <summary>
    /// A reset time of 1 lies far in the past, so the controller ends the day in the next steps
    /// without a change of the clock.
    /// </summary>
    void EndDay()
    {
        Data.resetQuestTime = 1;
        _game.Step(2);
    }
}
