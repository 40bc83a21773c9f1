/*
 * Ends battle pass seasons in a served game, whose clock the tests can move, and checks what
 * happens to a bought pass. One test lets a season run out behind an open window. The other moves
 * the clock ahead and back again. Both first wait until a season is active and not paused, because
 * Data describes a running season only from then on.
 */
using core;
using model.config;
using model.content;
using model.user;
using server;
using tests.server;
using tests.views;

namespace tests.battlepass;

public sealed class SeasonEndTests
{
    static BattlePassData Data => RunningGame.System.GameController.BattlePassController.Data;

    [Fact]
    public void A_season_that_ends_while_a_window_is_open_waits_until_it_has_closed()
    {
        using var served = new ServedGame();
        var (game, views) = (served.Game, RunningGame.System.ViewManager);
        game.Content["core", nameof(Window.Settings)] = TestView.Create(nameof(Window.Settings));
        RunningGame.System.ResourceManager.Initialize();
        // The end time below is calculated from the server's time, so that has to be synchronized
        // first.
        game.StepUntil(static () => ServerController.GetServerTimeInMilliseconds().IsSync);
        RunningGame.System.SystemModel.BattlePassesModel = new() { list = [new() { id = "spring", lastChanceStage = 1, steps = [new(), new() { Cost = 2 }] }] };
        (Data.id, Data.endTimestamp) = ("spring", ServerController.GetServerTimeInMilliseconds().ServerTime + TimeUtility.MillisecondsInDay);
        Data.Init();
        served.Wait(views.Show(Scene.World, needToRestartScene: true));
        game.StepUntil(static () => RunningGame.System.GameController.BattlePassController.Model != null && !Data.isPaused);
        views.Show(Window.Settings);
        game.Step(30);

        // The player may be paying for the season.
        Data.notReceivedFreeSteps.Clear();
        // No free reward is left to collect and the end time is long past, so only the open window
        // can still hold the season. The id must survive 30 steps.
        Data.endTimestamp = 1;
        game.Step(30);
        Assert.Equal("spring", Data.id);
        // The pass is bought after the season's end but before its removal. The purchase must
        // therefore outlast the change of season.
        Data.Buy();
        views.Hide(Window.Settings);
        game.StepUntil(static () => Data.id != "spring");
        // They get it for the next season.
        Assert.Equal((true, false), (Data.alreadyBuy, Data.isBoughtLate));
    }

    /// <param name="days">Days by which the clock is ahead for a while, in which the same or another season is active.</param>
    [Theory]
    [InlineData(360)]
    [InlineData(330)]
    public void A_season_that_only_ended_because_the_clock_was_ahead_returns_with_its_premium_track(int days)
    {
        using var served = new ServedGame();
        var (records, lives) = (RunningGame.System.SystemModel, RunningGame.System.User.additionalLives);
        records.LivesModel.Lives[LifeDataType.Default] = new LifeModel { MaxLives = 5 };
        records.BattlePassesModel = new() { list = [CreateSeason("season_1"), CreateSeason("season_2")] };
        served.Wait(RunningGame.System.ViewManager.Show(Scene.World, needToRestartScene: true));
        served.Game.StepUntil(static () => Data is { isInited: true, isPaused: false });
        string? season = Data.id;
        Data.Buy();
        // The three lives equal the season's additionalLifeCount. The maximum goes from 5 to 8,
        // back to 5 while the clock is ahead, and to 8 again when the season returns.
        lives.AddToMaxCount(LifeDataType.Default, 3);
        MoveClock(days, isBoughtThen: false);
        Assert.Equal(5, lives.GetMaxLivesCount(LifeDataType.Default));
        MoveClock(-days, isBoughtThen: true);
        Assert.Equal((season, 8), (Data.id, lives.GetMaxLivesCount(LifeDataType.Default)));

        static BattlePassModel CreateSeason(string id) => new() { id = id, additionalLifeCount = 3, lastChanceStage = 1, steps = [new(), new() { Cost = 2 }] };

        void MoveClock(int daysAhead, bool isBoughtThen)
        {
            // Otherwise the season would wait until the player has collected its first reward.
            Data.notReceivedFreeSteps.Clear();
            // Moving the clock is not enough: the game takes over the new time with the
            // synchronization. The wait then lasts until a season is active whose purchase is as
            // expected.
            served.Now += TimeSpan.FromDays(daysAhead);
            served.Wait(RunningGame.System.ServerController.TimeSyncController.Sync());
            served.Game.StepUntil(() => Data.alreadyBuy == isBoughtThen && Data is { isInited: true, isPaused: false });
        }
    }
}
