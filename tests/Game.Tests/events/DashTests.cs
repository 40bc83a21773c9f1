/*
 * Plays a timed contest for level wins through its controller: a session starts, wins add to a
 * score, an hour passes, the leaderboard is fetched and the result is settled. The constructor
 * puts one event with a reward of 100 coins into the shared RunningGame.System before Join returns
 * the controller, since the tests work on that controller and that state. Settling leads either to
 * the reward or to a countdown before the next run.
 */
using engine.text;
using events.dash;
using model.config;
using model.content;
using model.events.server;

namespace tests.events;

public sealed class DashTests : ServerEventTests
{
    readonly DashEventController _dash;

    public DashTests() : base(Window.FloralDashHelpWindow)
    {
        RunningGame.System.SystemModel.ServerEventsModel.Events =
        [
            new DashEventModel
            {
                Id = "floral_dash", Type = ServerEventType.FloralDash, StartLevel = 21, EventPacks = new EventPacks(), FirstTryScore = 10, SecondTryScore = 5,
                ThirdPlusTryScore = 2, CountdownTime = 1000, FailFinishTime = 1000,
                tournamentEventRewards = [new LeaderboardEventReward { rewardModel = new RewardModel { rewards = [Coins] } }],
            },
        ];
        _dash = Join<DashEventController>();
    }

    static MoneyRewardItem Coins => new() { type = RewardType.money, reward = new MoneyData(MoneyData.Types.Hard, 100) };
    static int Money => RunningGame.System.User.money.GetValue(MoneyData.Types.Hard);

    /// <summary>
    /// Without minutes no start reward is set and livesStep is not found active, so the
    /// null-conditional lookup yields the expected null.
    /// </summary>
    [Theory]
    [InlineData(0, null)]
    [InlineData(25, "Lives for <font=\"Title\" material=\"DarkGreen\">25 minutes</font>.")]
    public void The_help_names_the_unlimited_lives_if_a_dash_starts_with_some(int minutes, string? text)
    {
        if (minutes > 0)
            _dash.Proto.startReward = new RewardModel { rewards = [new EndlessLiveRewardItem { type = RewardType.endlessLive, value = minutes }] };
        RunningGame.System.ViewManager.Show(Window.FloralDashHelpWindow, forceOpen: true);
        Served.Game.StepUntil(() => Served.Game.Find("prizeStep") != null);
        Assert.Equal(text, Served.Game.Engine.Root.FindActive("livesStep")?.GetBelow<Label>()!.Text);
    }

    [Fact]
    public void Only_levels_won_within_the_hour_count_and_the_first_place_wins()
    {
        // This win comes before the session, so it must add nothing to the score checked below.
        Win(attempt: 1);
        Assert.True(Served.Wait(_dash.StartSession()));
        Assert.False(Served.Wait(_dash.StartSession()));
        // Twenty first tries at 10, one second try at 5 and one seventh try at 2 give 207.
        for (int i = 0; i < 20; i++) Win(attempt: 1);
        Win(attempt: 2);
        Win(attempt: 7);
        Served.AskUntil(_dash.GetLeaderboard, () => _dash.User?.Score == 207);
        Pass(TimeSpan.FromMinutes(61));
        // Past the hour a first try no longer counts, or the score would be 217.
        Win(attempt: 1);
        Wait(_dash.GetLeaderboard());
        Assert.Equal((true, 207, 0, 10), (_dash.IsDecided, _dash.User!.Score, _dash.User.Index, _dash.Players.Count));
        int money = Money;
        _dash.Settle();
        _dash.Settle();
        Assert.Equal((money + 100, SessionState.Win), (Money, _dash.Data.State));
    }

    [Fact]
    public void Players_who_lose_rest_before_the_next_run()
    {
        Served.Wait(_dash.StartSession());
        Pass(TimeSpan.FromMinutes(61));
        Wait(_dash.GetLeaderboard());
        int money = Money;
        _dash.Settle();
        Assert.Equal((money, SessionState.Countdown), (Money, _dash.Data.State));
        // A new session has to wait for the countdown, so the game is stepped until the state is
        // Waiting.
        Pass(TimeSpan.FromSeconds(2));
        Served.Game.StepUntil(() => _dash.Data.State == SessionState.Waiting);
        Assert.True(Served.Wait(_dash.StartSession()));
        Assert.Equal(2, _dash.Data.SessionCount);
    }

    /// <summary>
    /// The attempt has to be stored before the win, because the points depend on it.
    /// </summary>
    void Win(int attempt)
    {
        RunningGame.System.User.gameData!.LevelAttempts = attempt;
        Win();
    }
}
