/*
 * Plays a level cap from its start through wins, time-out and prize to the start of the next run,
 * against a served game. The constructor gives the configuration the same 30 levels as the served
 * game and installs the model before anything starts. The static properties read the live
 * controllers and user at each access, so values from before a change must be kept in locals. The
 * helpers start work and then step the game until it is done, because nothing advances by itself.
 */
using game.flow;
using game.flow.levels;
using game.levelcap;
using match3.model;
using model.config;
using model.content;
using model.user;
using tests.server;

namespace tests.events;

[Collection(RunningGame.Name)]
public sealed class LevelCapTests : IDisposable
{
    const int Levels = 30;

    readonly ServedGame _served = new(Levels);

    public LevelCapTests()
    {
        var configuration = RunningGame.System.SystemModel;
        configuration.Match3Levels.Quantity = Levels;
        configuration.LevelCapModel = new LevelCapModel
        {
            PseudoPostfix = "_cap", EventId = "level_cap", Levels = ["a", "b", "c"],
            Rewards = [new LeaderboardEventReward { max = 49, rewardModel = new RewardModel { rewards = [Coins] } }],
        };
    }

    static MoneyRewardItem Coins => new() { type = RewardType.money, reward = new MoneyData(MoneyData.Types.Hard, 100) };
    static GameController Game => RunningGame.System.GameController;
    static LevelCapController Cap => Game.LevelCapController;
    static UserData User => RunningGame.System.User;
    static int Money => User.money.GetValue(MoneyData.Types.Hard);

    public void Dispose() => _served.Dispose();

    [Fact]
    public void A_run_is_entered_won_and_followed_by_the_next()
    {
        Assert.True(Start());
        Assert.Equal(50, GetBoard().Count);
        for (int i = 0; i < 3; i++) Win();
        // Three wins give three crowns, and the level name stays "a"; only the next run moves on
        // to "b".
        Assert.Equal((3, "a"), (Cap.Data.Crowns, User.gameData!.GetLevelName()));
        Assert.Equal((true, 3), (GetBoard()[0].God, Cap.Player!.Score));
        Assert.Equal((3, 3), (User.userProfile.CurrentLevelCapScore, User.userProfile.TotalLevelCapScore));

        // Moving the server's clock changes nothing in the game until Sync has fetched the new
        // time.
        _served.Now += TimeSpan.FromDays(3);
        Sync();
        Assert.True(Cap.IsTimeOut());
        Win();
        // A win after the time-out still raises the score in the profile, from 3 to 4, but adds no
        // crown to the run.
        Assert.Equal((3, 4), (Cap.Data.Crowns, User.userProfile.CurrentLevelCapScore));
        string? first = Cap.Data.sessionId;
        int money = Money;
        TakePrize();
        // The second call must pay nothing, so the sum grows by 100 and not by 200.
        TakePrize();
        Assert.Equal(money + 100, Money);
        _served.Game.StepUntil(static () => Cap.CheckLevelCapEnd());
        Assert.True(_served.Wait(Cap.TryStartLevelCap(restart: true)));
        Assert.Equal((0, "b", true), (Cap.Data.Crowns, User.gameData.GetLevelName(), Cap.IsRunning()));
        Assert.NotEqual(first, Cap.Data.sessionId);
    }

    bool Start()
    {
        bool hasBegun = _served.Wait(Cap.TryStartLevelCap(restart: false));
        Cap.SetupLevels();
        return hasBegun;
    }

    void Win()
    {
        // GetRewardsForWin gets a fresh level, and its rewards are applied before the counter of
        // completed levels rises; the two steps let the game react to both.
        var level = User.LevelData = new LevelData();
        foreach (var reward in Cap.GetRewardsForWin(level)) reward.Apply(User, RewardSource.LEVEL_REWARD, RunningGame.System);
        User.gameData!.MaxCompletedMatch3Level++;
        _served.Game.Step(2);
    }

    static void TakePrize() => Cap.ShowTournamentReward(Cap.Player?.Index ?? 0, static () => { });

    void Sync() => Wait(RunningGame.System.ServerController.TimeSyncController.Sync());

    List<LeaderboardPlayer> GetBoard()
    {
        Wait(Cap.GetLeaderboard());
        return Cap.Data.players;
    }

    void Wait(Task task) => _served.Game.StepUntil(() => task.IsCompleted);
}
