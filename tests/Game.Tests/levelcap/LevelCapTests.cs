/*
 * Takes a level cap event through its runs against a served game: entering, winning crowns,
 * running out of time, taking the prize and starting the next run, with and without a connection.
 * The constructor configures the event before a test begins, and the static properties read the
 * state of the running game anew at each use. Start, Win, GetBoard and TakePrize stand for the
 * player's actions. Whatever needs the servers is a task that completes only while the game is
 * stepped, so the tests wait through Wait or StepUntil instead of blocking.
 */
using levelcap;
using match3.model;
using model.config;
using model.content;
using model.user;
using server;
using tests.server;

namespace tests.levelcap;

public sealed class LevelCapTests : IDisposable
{
    const int Levels = 30;

    readonly ServedGame _served = new(Levels);

    public LevelCapTests()
    {
        var configuration = RunningGame.System.SystemModel;
        // The quantity equals the number of levels the served game was made with. Raising it by
        // one is how a test ends a run early.
        configuration.Match3Levels.Quantity = Levels;
        // Runs go through the level names in order, so the first run plays "a" and the one after
        // it "b". The single reward entry makes 100 hard coins the prize.
        configuration.LevelCapModel = new LevelCapModel
        {
            PseudoPostfix = "_cap", EventId = "level_cap", Levels = ["a", "b", "c"],
            Rewards = [new LeaderboardEventReward { max = 49, rewardModel = new RewardModel { rewards = [Coins] } }],
        };
    }

    /// <summary>
    /// Builds a new item at each use, so no test shares one with the configuration.
    /// </summary>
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
        Assert.Equal((3, "a"), (Cap.Data.Crowns, User.gameData!.GetLevelName()));
        // God marks the player's own row. Three wins put it at the top of the board with a score
        // of 3.
        Assert.Equal((true, 3), (GetBoard()[0].God, Cap.Player!.Score));
        Assert.Equal((3, 3), (User.userProfile.CurrentLevelCapScore, User.userProfile.TotalLevelCapScore));

        // Moving the server's time is not enough: the game learns of it through the sync that
        // follows, and only then reports the time-out.
        _served.Now += TimeSpan.FromDays(3);
        Sync();
        Assert.True(Cap.IsTimeOut());
        Win();
        // A win after the time-out adds no crown, so the run stays at 3, while the score in the
        // profile still rises from 3 to 4.
        Assert.Equal((3, 4), (Cap.Data.Crowns, User.userProfile.CurrentLevelCapScore));
        string? first = Cap.Data.sessionId;
        int money = Money;
        // Taking the prize twice must pay once: the money rises by 100, not by 200.
        TakePrize();
        TakePrize();
        Assert.Equal(money + 100, Money);
        // The next run may be requested only after the end of this one has been registered, which
        // takes some frames.
        _served.Game.StepUntil(static () => Cap.CheckLevelCapEnd());
        Assert.True(_served.Wait(Cap.TryStartLevelCap(restart: true)));
        Assert.Equal((0, "b", true), (Cap.Data.Crowns, User.gameData.GetLevelName(), Cap.IsRunning()));
        Assert.NotEqual(first, Cap.Data.sessionId);
    }

    [Fact]
    public void New_levels_end_the_run_and_lead_back_to_the_world()
    {
        // The round trip through the codec gives the game a world as it would be decoded, not the
        // object built here.
        RunningGame.System.SystemModel.WorldModel = RecordCodec.Read<WorldModel>(
            RecordCodec.Write(new WorldModel { Territories = [new TerritoryModel { ID = "lake", IsFirstTerritory = true }] }));
        Start();
        Wait(RunningGame.System.ViewManager.Show(Scene.Match3));
        Win();
        GetBoard();
        // One more level is enough to stop the run, although its time is not up.
        RunningGame.System.SystemModel.Match3Levels.Quantity++;
        Assert.False(Cap.IsRunning());
        TakePrize();
        _served.Game.StepUntil(static () => Cap.CheckLevelCapEnd());
        Assert.Equal(0, User.userProfile.CurrentLevelCapScore);
        // With new levels to play, going on starts no further run: the end stays registered and
        // the world is shown.
        Wait(Cap.GoOn());
        Assert.True(Cap.CheckLevelCapEnd());
        Assert.Equal(Scene.World, RunningGame.System.ViewManager.CurrentScene);
    }

    [Fact]
    public void Crowns_won_offline_count_later_and_a_run_continued_on_another_computer_is_rejoined()
    {
        Start();
        // Wins without a connection are kept in the local data, so the crowns reach 2 before the
        // servers hear of them.
        ServedGame.Disconnect();
        Win();
        Win();
        Assert.Equal(2, Cap.Data.Crowns);
        _served.Connect();
        Wait(RunningGame.System.ServerController.CheckInternetAsync());
        Assert.Equal(2, GetBoard().Single(static player => player.God).Score);

        // Another computer has taken the prize and started the next run.
        string? before = Cap.Data.sessionId;
        // This controller sends through the same requests as the game, so the servers take it for
        // the same player, but the game's own controller is not told what it does.
        var elsewhere = new LevelCapRequestsController(ServedGame.Requests, Cap.LevelCapLogger);
        Assert.True(_served.Wait(elsewhere.CompleteEventAsync()));
        string? next = _served.Wait(elsewhere.StartLevelCapAsync())!.session_id;
        Assert.NotEqual(before, next);
        // Syncing adopts the session that the servers hold. The 2 crowns belonged to the finished
        // run, so the new one starts at 0.
        Wait(Cap.SyncProgress());
        Assert.Equal((next, 0), (Cap.Data.sessionId, Cap.Data.Crowns));
    }

    [Fact]
    public void The_servers_know_the_dates_of_a_run_once_it_has_started()
    {
        var requests = new LevelCapRequestsController(ServedGame.Requests, Cap.LevelCapLogger);
        Assert.Null(_served.Wait(requests.LevelCapDataAsync()));
        var row = _served.Wait(requests.StartLevelCapAsync())!;
        var run = _served.Wait(requests.LevelCapDataAsync())!;
        // The two answers give the end differently: the start request as a time, the data request
        // as a duration to be added to the start.
        Assert.Equal(("level_cap", row.start_time, row.end_time), (run.id, run.startTime, run.startTime + run.duration));
    }

    [Fact]
    public void Without_a_connection_the_results_stay_and_the_player_learns_why()
    {
        foreach (string view in new[] { "LevelCapLeaderboard", "LevelCapRow", "NoInternet" }) _served.Game.Content["gui", view] = AuthoredViews.Find(view);
        RunningGame.System.ResourceManager.Initialize();
        var views = RunningGame.System.ViewManager;
        Start();
        Win();
        GetBoard();
        // A duration of zero ends the run at once, without moving the server's time.
        Cap.Data.Duration = 0;
        views.Show(Window.LevelCapLeaderboard);
        _served.Game.StepUntil(static () => Cap.Data.guiPlayers.Count > 0);
        _served.Game.Step(120);
        ServedGame.Disconnect();
        int money = Money;
        _served.Game.Tap("resultButton");
        _served.Game.StepUntil(() => views.IsShowing(Window.NoInternet));
        // Without an answer from the servers neither the money nor the state of the run may
        // change, so that the prize can still be taken later.
        Assert.Equal((money, false), (Money, Cap.CheckLevelCapEnd()));
    }

    [Fact]
    public void If_the_connection_is_lost_after_the_prize_the_next_run_begins_when_it_returns()
    {
        _served.Game.Content["core", "LevelCap"] = views.TestScene.Create("LevelCap");
        RunningGame.System.ResourceManager.Initialize();
        Start();
        Wait(RunningGame.System.ViewManager.Show(Scene.LevelCap));
        GetBoard();
        ServedGame.Disconnect();
        TakePrize();
        Wait(Cap.GoOn());
        // Going on without a connection leaves the finished run in place. It is replaced only
        // after the connection is back.
        Assert.True(Cap.CheckLevelCapEnd());
        _served.Connect();
        Wait(RunningGame.System.ServerController.CheckInternetAsync());
        _served.Game.StepUntil(static () => !Cap.CheckLevelCapEnd());
    }

    /// <summary>
    /// Returns whether a run was begun. The levels are set up in either case.
    /// </summary>
    bool Start()
    {
        bool hasBegun = _served.Wait(Cap.TryStartLevelCap(restart: false));
        Cap.SetupLevels();
        return hasBegun;
    }

    /// <summary>
    /// Imitates a won level without playing it: applies the rewards that the event grants for a
    /// fresh level, raises the progress by one, and steps the game so that what follows from it can
    /// happen.
    /// </summary>
    void Win()
    {
        var level = User.LevelData = new LevelData();
        foreach (var reward in Cap.GetRewardsForWin(level)) reward.Apply(User, RewardSource.LEVEL_REWARD, RunningGame.System);
        User.gameData!.MaxCompletedMatch3Level++;
        _served.Game.Step(2);
    }

    /// <summary>
    /// Falls back to place 0 while the player is not known on a board, as when none has been
    /// fetched yet.
    /// </summary>
    static void TakePrize() => Cap.ShowTournamentReward(Cap.Player?.Index ?? 0, static () => { });

    void Sync() => Wait(RunningGame.System.ServerController.TimeSyncController.Sync());

    List<LeaderboardPlayer> GetBoard()
    {
        Wait(Cap.GetLeaderboard());
        return Cap.Data.players;
    }

    /// <summary>
    /// A failed task fails the test here, with its exception in the message. A cancelled task has
    /// no exception and passes.
    /// </summary>
    void Wait(Task task)
    {
        _served.Game.StepUntil(() => task.IsCompleted);
        Assert.Null(task.Exception);
    }
}
