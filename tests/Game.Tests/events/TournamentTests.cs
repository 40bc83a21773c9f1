/*
 * Plays the server tournament through its whole life: apples are collected and sent, the time runs
 * out, the place is decided and the prize is paid. Pick, End and GetBoard drive it by winning a
 * level, moving the served clock and asking for the leaderboard. Several tests break this path
 * with a wrong clock, a restart, slow content or a lost connection, and check that points, rewards
 * and records are neither lost nor doubled.
 */
using events.server;
using events.tournament;
using match3.model;
using model.config;
using model.content;
using model.events.server;
using popups;
using tests.server;

namespace tests.events;

public sealed class TournamentTests : ServerEventTests
{
    readonly TournamentEventController _tournament;

    public TournamentTests()
    {
        // The list must be set before Join, which moves the clock day by day until this event is
        // active.
        RunningGame.System.SystemModel.ServerEventsModel.Events =
        [
            new TournamentEventModel
            {
                Id = "tournament", Type = ServerEventType.ServerTournament, StartLevel = 13, EventPacks = new EventPacks(),
                tournamentEventRewards = [new LeaderboardEventReward { rewardModel = new RewardModel { rewards = [Coins] } }],
            },
        ];
        _tournament = Join<TournamentEventController>();
    }

    /// <summary>
    /// Creates a new item at each use, so the prize and a start reward never share one.
    /// </summary>
    static MoneyRewardItem Coins => new() { type = RewardType.money, reward = new MoneyData(MoneyData.Types.Hard, 100) };
    static int Money => RunningGame.System.User.money.GetValue(MoneyData.Types.Hard);

    [Fact]
    public void The_player_with_the_most_apples_gets_the_prize_once()
    {
        // Enough apples to lead all 50 players, hence index 0 below.
        Pick(90_000);
        GetBoard();
        Assert.Equal((50, 0, 90_000), (_tournament.Players.Count, _tournament.User!.Index, _tournament.User.Score));
        Assert.False(_tournament.IsDecided);
        End();
        GetBoard();
        Assert.True(_tournament.IsDecided);
        // Apples picked after the end do not count.
        Pick(10);
        int money = Money;
        var (events, data) = (ServedGame.Requests.EventsRequestController, _tournament.Data);
        // Kept because the last part of the test writes them back into the record after the event
        // has ended.
        var (name, session) = (data.ServerName, data.SessionId);
        Assert.True(Served.Wait(_tournament.CheckPrize()));
        // Settling twice must pay once: 100 coins, not 200.
        _tournament.Settle();
        _tournament.Settle();
        Assert.Equal((money + 100, 90_000), (Money, _tournament.User.Score));

        // The prize ends the event for the player.
        Served.Game.StepUntil(static () => Game.Find<TournamentEventController>() == null);

        // The server remembers it too, in case an earlier state of the player is restored.
        Served.Game.StepUntil(() => Served.Wait(events.GetEventProfile(name, session))!.rewarded);
        (data.ServerName, data.SessionId, data.tournamentRewardGet) = (name, session, false);
        // The record says again that no reward was taken, but the server has noted it. CheckPrize
        // still returns true, so the result alone does not mean that coins will follow.
        Assert.True(Served.Wait(_tournament.CheckPrize()));
        _tournament.Settle();
        Assert.Equal(money + 100, Money);
    }

    [Fact]
    public void A_clock_that_was_wrong_for_a_while_costs_no_apples()
    {
        Pick(90_000);
        GetBoard();
        // The two jumps cancel out, so the clock ends where it began. Looking for events after
        // each one lets the controllers react to the wrong date.
        foreach (int days in new[] { -6, 6 })
        {
            Pass(TimeSpan.FromDays(days));
            Wait(Game.ServerEventsController.HasAvailableEvents());
        }
        // The jumps replaced the controller, so from here on only the new one may be asked.
        var again = Game.Find<TournamentEventController>()!;
        Assert.NotSame(_tournament, again);
        Served.Game.StepUntil(() => !again.OnPause());
        Wait(again.GetLeaderboard());
        Pick(1);
        // Points wait in noInternetScores or sentScores until the server has them. Only when both
        // are empty does the board show 90,000 + 1.
        Served.AskUntil(again.GetLeaderboard, () => again.Data.noInternetScores + again.Data.sentScores == 0);
        Assert.Equal(90_001, again.User!.Score);
    }

    [Fact]
    public void A_cup_that_only_ended_because_the_clock_was_ahead_comes_back()
    {
        Pass(TimeSpan.FromDays(5));
        Served.Game.StepUntil(static () => Game.Find<TournamentEventController>() == null);
        Pass(TimeSpan.FromDays(-5));
        // Asks repeatedly, as one look for events may not be enough to bring the cup back.
        Served.AskUntil(Game.ServerEventsController.HasAvailableEvents, static () => Game.Find<TournamentEventController>() != null);
    }

    [Fact]
    public void After_a_restart_the_event_continues_once()
    {
        // The old controller must be gone, or both would react to the same wins.
        Game.ServerEventsController.Dispose();
        var content = Served.Game.Content;
        content.IsSlow = true;
        // Gives the event a pack to load. With slow content the check below stays unfinished until
        // the loads are completed by hand.
        _tournament.Proto.EventPacks!.InMemoryPacks = [Pack];
        // Read again from the file, which has no dates.
        _tournament.Proto.EndTime = 0;
        using var restarted = new ServerEventsController();
        restarted.Init();
        // The player enters the world while the event's content is still loading.
        var checking = restarted.HasAvailableEvents();
        Served.Game.Step(60);
        content.IsSlow = false;
        foreach (var load in content.Loads) load.Finish();
        Wait(checking);
        var data = restarted.GetEventController<TournamentEventController>()!.Data;
        Assert.Equal(data.EndTimestamp, data.proto!.EndTime);
        Served.Game.StepUntil(() => !data.IsPaused);
        // Without a connection the points stay in the record, where they can be counted. A second
        // controller for the same event would make them 10.
        ServedGame.Disconnect();
        Pick(5);
        Assert.Equal(5, data.noInternetScores + data.sentScores);
    }

    [Fact]
    public void An_event_that_testers_start_has_one_record()
    {
        var (events, content) = (Game.ServerEventsController, Served.Game.Content);
        content.IsSlow = true;
        _tournament.Proto.EventPacks!.InMemoryPacks = [Pack];
        var starting = events.ForceStart("tournament");
        // The game looks for new events while the content of this one is still loading.
        int frames = 0;
        // The condition does work too: it looks for new events on every pass and ends the wait
        // after 3000 of them, while the first start is still held up by its content.
        Served.Game.StepUntil(() =>
        {
            events.UpdateEvents();
            return ++frames == 3000;
        });
        content.IsSlow = false;
        foreach (var load in content.Loads) load.Finish();
        Wait(starting);
        Wait(events.HasAvailableEvents());
        Assert.Single(RunningGame.System.User.ServerEvents.Active);
    }

    [Fact]
    public void Apples_picked_offline_before_the_end_count_after_it()
    {
        Pick(5);
        ServedGame.Disconnect();
        Pick(90_000);
        End();
        GetBoard();
        // The end has passed, but without the server the final places are unknown.
        Assert.False(_tournament.IsDecided);
        Served.Connect();
        Wait(RunningGame.System.ServerController.CheckInternetAsync());
        // Moves no time. It synchronizes the clock over the restored connection and steps two
        // frames.
        Pass(default);
        GetBoard();
        Assert.Equal((true, 90_005, 0), (_tournament.IsDecided, _tournament.User!.Score, _tournament.Data.noInternetScores + _tournament.Data.sentScores));
    }

    /// <summary>
    /// One hour after the end the player still gets a notice; after 25 hours the event ends
    /// silently. The start reward is paid in both cases.
    /// </summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(25, false)]
    public void Players_without_a_prize_are_notified_of_their_place_within_a_day_and_keep_the_start_reward(int hoursLater, bool isNotified)
    {
        _tournament.Proto.startReward = new RewardModel { rewards = [Coins] };
        int money = Money;
        // One apple is too few for first place, the only one with a prize, so the 100 coins at the
        // end can only be the start reward.
        Pick(1);
        GetBoard();
        Assert.Null(_tournament.Prize);
        End(hoursLater);
        Served.Game.StepUntil(static () => Game.Find<TournamentEventController>() == null);
        Assert.Equal(isNotified, ActionSystemController.HasAction(Priority.EventTimesUp));
        var notices = RunningGame.System.User.newEvents.Untold;
        Assert.Equal(isNotified, notices.Count == 1);
        // Passes for an empty list as well, so the number of notices is checked separately above.
        Assert.All(notices, static notice => Assert.Matches("^Place [0-9]+$", notice.Text));
        Assert.Empty(RunningGame.System.User.ServerEvents.Active);
        Assert.Equal(money + 100, Money);
    }

    [Fact]
    public void After_the_end_the_board_opens_and_a_late_start_reward_is_given_without_a_window()
    {
        _tournament.Proto.startReward = new RewardModel { rewards = [Coins] };
        int money = Money;
        Pick(90_000);
        End();
        Wait(RunningGame.System.ViewManager.Show(Scene.World, needToRestartScene: true));
        // No window is passed to the base class, so the test looks in the log for the request to
        // open one.
        Served.Game.StepUntil(() => Served.Game.HasLogged($"Request to show win: {Window.Tournament}"));
        Assert.Equal(money + 100, Money);
        Assert.DoesNotContain($"Request to show win: {Window.RewardsWindow}", Served.Game.LogText);
    }

    void Pick(int apples) => Win(level => level.SetAdditionalGoalCount(LevelData.AdditionalGoalType.Apple, apples));

    /// <summary>
    /// Counts from the event's end and not from now: if the end is three days away, End() moves the
    /// clock by 73 hours.
    /// </summary>
    void End(int hoursLater = 1) => Pass(DateTimeOffset.FromUnixTimeMilliseconds(_tournament.Data.EndTimestamp).AddHours(hoursLater) - Served.Now);

    void GetBoard() => Wait(_tournament.GetLeaderboard());
}
