/*
 * Drives a race against opponents on a served game, from joining the event to its prize, its loss
 * or its end. Join brings the event up, Start begins one race in it, Win completes a level, and
 * GetBoard exchanges scores and returns the refreshed board. The state of the race often changes
 * only with such an exchange, so tests call GetBoard even when they ignore its result.
 * Disconnecting the server lets a test edit the opponents' scores, and moving its clock lets time
 * run out.
 */
using daily.quests;
using engine.text;
using events.race;
using hud;
using model.config;
using model.content;
using model.events.server;
using model.user;
using popups;
using tests.server;

namespace tests.events;

public sealed class RaceTests : ServerEventTests
{
    /// <summary>
    /// The model has to be in the configuration before a test joins. Eight wins finish a race.
    /// </summary>
    public RaceTests() => RunningGame.System.SystemModel.ServerEventsModel.Events =
    [
        new RaceEventModel
        {
            BubbleNotifications = new()
            {
                Bubbles = [new() { Id = "reminder", Type = BubbleNotificationType.RaceNotRunning, BubbleModel = { LocaleId = "reminder" } }],
            },
            Id = "race", Type = ServerEventType.Race, StartLevel = 17, maxScore = 8, maxWinCount = 2, EventPacks = new EventPacks(),
            rewards = [new LeaderboardEventReward { rewardModel = new RewardModel { rewards = [Coins] } }],
        },
    ];

    static MoneyRewardItem Coins => new() { type = RewardType.money, reward = new MoneyData(MoneyData.Types.Hard, 100) };
    static RaceEventController Race => Game.Find<RaceEventController>()!;

    [Fact]
    public void A_race_is_won_and_paid_once()
    {
        Join<RaceEventController>();
        Assert.True(Start());
        Assert.Equal(5, GetBoard().Count);
        for (int i = 0; i < 8; i++) Win();
        // Places count from 0, so 0 is the first place.
        Assert.Equal((8, 0), (GetBoard()[0].Score, Race.Data.userMaxPlace));
        Assert.Equal(RaceState.Reward, Race.Data.raceState);
        int money = RunningGame.System.User.money.GetValue(MoneyData.Types.Hard);
        // The first call pays the prize and moves the state on from Reward; the second finds
        // nothing to pay.
        Race.Settle();
        Race.Settle();
        Assert.Equal(money + 100, RunningGame.System.User.money.GetValue(MoneyData.Types.Hard));
        // The event goes on after a won race, and the win is counted towards maxWinCount.
        Assert.Equal((RaceState.WaitingWon, 1), (Race.Data.raceState, Race.Data.winCount));
        Assert.False(ActionSystemController.HasAction(Priority.RaceMain));
        // The opponents start at the same time, from 0.
        Assert.True(Start());
        Assert.False(ActionSystemController.HasAction(Priority.RaceStart));
        Assert.All(GetBoard(), static racer => Assert.Equal(0, racer.Score));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_level_counts_if_it_was_won_in_time_even_if_the_event_ends_during_the_celebration(bool isInTime)
    {
        Join<RaceEventController>();
        Start();
        // A celebration that began in time keeps the race open for the level being counted.
        // Without it, the same win comes after the end and is dropped.
        if (isInTime) Race.BeginCelebration();
        Race.SkipToEnd();
        RunningGame.System.User.gameData!.MaxCompletedMatch3Level++;
        Assert.Equal(isInTime, Race.Data.receivedAnyScore);
    }

    [Fact]
    public void After_a_level_a_character_mentions_the_race_that_could_start()
    {
        Join<RaceEventController>();
        // No race has been started, which is what a bubble of the type RaceNotRunning needs.
        // Playing a level and returning to the world gives it the occasion.
        foreach (var scene in new[] { Scene.Match3, Scene.World }) Wait(RunningGame.System.ViewManager.Show(scene));
        Served.Game.StepUntil(static () => Game.BubblesController.RemoveBubble("reminder") || Game.BubblesController.CheckBubbleShown("reminder"));
    }

    [Fact]
    public void A_player_who_finishes_second_is_second_on_the_board()
    {
        Join<RaceEventController>();
        Start();
        GetBoard();
        // Without a server the board is worked out from local data, so the score set below is not
        // replaced by an answer.
        ServedGame.Disconnect();
        Race.Data.EventBoard!.First(static racer => !racer.god).score = 8;
        GetBoard();
        for (int i = 0; i < 8; i++) Win();
        GetBoard();
        // Both places count from 0, so 1 is the second. It still earns the Reward state.
        Assert.Equal((1, 1, RaceState.Reward), (Race.User!.Position, Race.Data.userMaxPlace, Race.Data.raceState));
    }

    [Fact]
    public void A_race_is_lost_when_three_have_arrived()
    {
        Join<RaceEventController>();
        Start();
        GetBoard();
        ServedGame.Disconnect();
        foreach (int arrived in new[] { 1, 2, 3 })
        {
            // Opponents who already have 8 are passed over, so each round brings another one to
            // the finish.
            Race.Data.EventBoard!.First(static racer => !racer.god && racer.score < 8).score = 8;
            GetBoard();
            // Two arrivals leave a prize place open; the third closes the race for the player.
            Assert.Equal(arrived < 3 ? RaceState.Race : RaceState.Lose, Race.Data.raceState);
        }
    }

    [Fact]
    public void Players_who_take_too_long_lose_and_can_try_again()
    {
        Join<RaceEventController>();
        Start();
        Win();
        Win();
        Served.Now += TimeSpan.FromHours(20);
        // After 20 hours the player's two wins are the lowest score on the board.
        Assert.Equal(2, GetBoard()[^1].Score);
        Assert.Equal(RaceState.Lose, Race.Data.raceState);
        Race.Settle();
        // Settling a loss clears the count of wins and makes another race possible.
        Assert.Equal((RaceState.WaitingLose, 0), (Race.Data.raceState, Race.Data.winCount));
    }

    /// <summary>
    /// A race already settled as lost does not hold the event back. An unseen loss is shown an hour
    /// after the end but no longer after 25 hours, while an unseen prize is still shown then.
    /// </summary>
    [Theory]
    [InlineData(RaceState.WaitingLose, 1, false)]
    [InlineData(RaceState.Lose, 1, true)]
    [InlineData(RaceState.Reward, 1, true)]
    [InlineData(RaceState.Lose, 25, false)]
    [InlineData(RaceState.Reward, 25, true)]
    public void The_event_ends_between_races_but_not_before_a_prize_or_a_recent_result_was_seen(RaceState state, int hoursLater, bool isShown)
    {
        Join<RaceEventController>();
        Start();
        Win();
        GetBoard();
        // The game may have been closed before the window with the result opened.
        Race.Data.raceState = state;
        // The jump is measured from the served clock to the end of the event, plus the hours of
        // the case.
        Pass(DateTimeOffset.FromUnixTimeMilliseconds(Race.Data.EndTimestamp).AddHours(hoursLater) - Served.Now);
        if (isShown)
        {
            Wait(RunningGame.System.ViewManager.Show(Scene.World, needToRestartScene: true));
            Served.Game.StepUntil(static () => ActionSystemController.HasAction(Priority.RaceMain));
        }
        else
        {
            Served.Game.StepUntil(static () => Game.Find<RaceEventController>() == null);
            // The event must leave without queueing its window or its finish.
            Assert.False(ActionSystemController.HasAction(Priority.RaceMain) || ActionSystemController.HasAction(Priority.RaceFinish));
        }
    }

    [Fact]
    public void Levels_won_offline_count_later_and_once()
    {
        Join<RaceEventController>();
        Start();
        GetBoard();
        ServedGame.Disconnect();
        Win();
        Win();
        // Wins that have not been confirmed are held in two counters, and only their sum is fixed
        // here.
        Assert.Equal(2, Race.Data.sentScores + Race.Data.noInternetScores);
        // Shown at once, however long sending takes.
        Assert.Equal(2, GetBoard()[0].Score);
        Served.Connect();
        Wait(RunningGame.System.ServerController.CheckInternetAsync());
        // The score stays at 2 after the reconnection, while both counters drop to 0. Adding the
        // local wins to those the server has just received would give 4.
        Assert.Equal(2, GetBoard()[0].Score);
        Assert.Equal(0, Race.Data.sentScores + Race.Data.noInternetScores);

        // The server has received a level, but its answer is lost.
        var events = ServedGame.Requests.EventsRequestController;
        // The server books one level under the id "report", and the fields set next make the game
        // believe that it is unconfirmed.
        Assert.True(Served.Wait(events.EventProgress(Race.Data.ServerName, Race.Data.SessionId, 1, "report")));
        (Race.Data.sentScores, Race.Data.sentReport) = (1, "report");
        // The game sends the level again under the same id, so the board shows 2 + 1 = 3. The
        // second request checks that it does not become 4.
        Assert.Equal(3, GetBoard()[0].Score);
        Assert.Equal(3, GetBoard()[0].Score);
    }

    [Fact]
    public void Daily_tasks_for_the_race_are_chosen_only_while_there_is_time_for_one()
    {
        var model = RunningGame.System.SystemModel.DailyQuestsModel;
        model.baseQuestsTarget = [2];
        model.questsByThemes = [new() { quests = [new() { type = DailyQuestType.GetRaceItems }] }];
        // Race items are the only quest on offer, so without a race the generator has nothing to
        // choose. The fixed seed keeps the choice repeatable.
        Assert.Empty(new DailyQuestsGenerator(new Random(1)).Generate());
        Join<RaceEventController>();
        // The quests are drawn again now that the race has been joined, and the win below counts
        // towards the new one.
        Game.DailyQuestsController.ResetQuests();
        var quest = Assert.Single(Game.DailyQuestsController.Data.quests);
        Start();
        Win();
        Assert.Equal(1, quest.collectedCount);
        Race.SkipToEnd();
        Assert.Empty(new DailyQuestsGenerator(new Random(1)).Generate());
    }

    [Fact]
    public void A_race_joined_while_the_clock_was_ahead_gives_way_to_the_current_one()
    {
        Join<RaceEventController>();
        // The calendar repeats after eight days.
        Pass(TimeSpan.FromDays(-8));
        Wait(Game.ServerEventsController.HasAvailableEvents());
        // The race joined earlier would end about eight days after the new time, outside these
        // four days, so the range tells the two apart.
        Assert.InRange(DateTimeOffset.FromUnixTimeMilliseconds(Race.Data.EndTimestamp), Served.Now, Served.Now.AddDays(4));
    }

    [Fact]
    public void A_race_continues_after_the_clock_was_behind()
    {
        Join<RaceEventController>();
        Start();
        Win();
        Win();
        GetBoard();
        // The clock goes eight days back and then returns to where it was, and the events are
        // checked at both points.
        foreach (int days in new[] { -8, 8 })
        {
            Pass(TimeSpan.FromDays(days));
            Wait(Game.ServerEventsController.HasAvailableEvents());
        }
        // The race may be absent or paused while the events are refreshed, so the test waits until
        // it is running again.
        Served.Game.StepUntil(static () => Game.Find<RaceEventController>() is { Data.raceState: RaceState.Race } race && !race.OnPause());
        Assert.Equal(2, GetBoard().Find(static racer => racer.God)!.Score);
    }

    [Fact]
    public void A_race_that_was_won_offline_is_not_lost_with_the_end_of_the_event()
    {
        Join<RaceEventController>();
        Start();
        GetBoard();
        ServedGame.Disconnect();
        for (int i = 0; i < 8; i++) Win();
        // After a restart, the board is unknown.
        Race.Data.EventBoard = null;
        Race.SkipToEnd();
        Served.Game.Step(60);
        Race.Settle();
        // Eight wins are waiting to be sent and the board is unknown, so settling must neither
        // lose the race nor end it.
        Assert.Equal(RaceState.Race, Race.Data.raceState);
        Served.Connect();
        Wait(RunningGame.System.ServerController.CheckInternetAsync());
        // The exchange delivers the wins made offline, and only then is the prize granted.
        GetBoard();
        Assert.Equal(RaceState.Reward, Race.Data.raceState);
    }

    [Fact]
    public void The_board_next_to_a_level_continues_from_its_last_visible_state()
    {
        Join<RaceEventController>();
        Start();
        GetBoard();
        var widget = RunningGame.System.ResourceManager.InstantiatePrefabByName<RaceEventIconPresenter>(
            "RaceWidget", ResourceGroup.gui, Served.Game.Engine.Root)!;
        widget.Init(new HudIcon("Race", "", ResourceGroup.gui, Race));
        // The widget also asks for the board, and gets its answer first.
        GetBoard();
        Win();
        GetBoard();
        Served.Game.Step(5);
        // The new score is already known, but the widget begins with the one it showed last and
        // reaches "1/8" only after its animation.
        Assert.Equal("0/8", GetScore());
        Served.Game.Step(120);
        Assert.Equal("1/8", GetScore());

        string GetScore() =>
            widget.Node.AllBelow<RaceEventIconLeaderboardItem>().Find(static row => row.PlayerModel.God)!.Node.Find("value")!.Require<Label>().Text;
    }

    bool Start()
    {
        bool hasBegun = Served.Wait(Race.StartRace());
        // One more step lets the game react to the start before the test looks at its state.
        Served.Game.Step();
        return hasBegun;
    }

    List<LeaderboardPlayer> GetBoard()
    {
        // The list is read only after the request has completed, since that is what refreshes it.
        Wait(Race.GetLeaderboard());
        return Race.Data.players;
    }
}
