using game.events.tournament;
using match3.model;
using model.config;
using model.content;
using model.events;
using model.events.server;
using model.user;
using tests.server;

namespace tests.events;

public sealed class TournamentTests : ServerEventTests
{
    readonly TournamentEventController _tournament;

    public TournamentTests()
    {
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

    static MoneyRewardItem Coins => new() { type = RewardType.money, reward = new MoneyData(MoneyData.Types.Hard, 100) };
    static int Money => RunningGame.System.User.money.GetValue(MoneyData.Types.Hard);

    [Fact]
    public void Whoever_has_the_most_apples_in_the_end_is_paid_once()
    {
        Pick(90_000);
        GetBoard();
        Assert.Equal((50, 0, 90_000), (_tournament.Players.Count, _tournament.User!.Index, _tournament.User.Score));
        Assert.False(_tournament.IsDecided);
        End();
        GetBoard();
        Assert.True(_tournament.IsDecided);
        // What comes after the end is nobody's business.
        Pick(10);
        int money = Money;
        Assert.True(Served.Wait(_tournament.CheckPrize()));
        _tournament.Settle();
        _tournament.Settle();
        Assert.Equal((money + 100, 90_000), (Money, _tournament.User.Score));

        // The server has not forgotten it either, should the player come back as he was before.
        var (events, data) = (ServedGame.Requests.EventsRequestController, _tournament.Data);
        Served.Game.StepUntil(() => Served.Wait(events.GetEventProfile(data.ServerName, data.SessionId))!.rewarded);
        data.tournamentRewardGet = false;
        Assert.True(Served.Wait(_tournament.CheckPrize()));
        _tournament.Settle();
        Assert.Equal(money + 100, Money);
    }

    [Fact]
    public void Apples_picked_offline_before_the_end_count_after_it()
    {
        Pick(5);
        ServedGame.Disconnect();
        Pick(90_000);
        End();
        GetBoard();
        Assert.False(_tournament.IsDecided);
        Served.Connect();
        Wait(RunningGame.System.ServerController.CheckInternetAsync());
        Pass(default);
        GetBoard();
        Assert.Equal((true, 90_005, 0), (_tournament.IsDecided, _tournament.User!.Score, _tournament.Data.noInternetScores + _tournament.Data.sentScores));
    }

    [Fact]
    public void Who_wins_nothing_is_not_bothered()
    {
        Pick(1);
        GetBoard();
        Assert.Null(_tournament.Prize);
        End();
        Served.Game.StepUntil(static () => Game.Find<TournamentEventController>() == null);
        Assert.Empty(RunningGame.System.User.ServerEvents.Active);
    }

    void Pick(int apples) => Win(level => level.SetAdditionalGoalCount(LevelData.AdditionalGoalType.Apple, apples));

    void End() => Pass(DateTimeOffset.FromUnixTimeMilliseconds(_tournament.Data.EndTimestamp).AddMinutes(1) - Served.Now);

    void GetBoard() => Wait(_tournament.GetLeaderboard());
}
