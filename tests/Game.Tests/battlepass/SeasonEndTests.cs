using core;
using model.config;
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
        Data.endTimestamp = 1;
        game.Step(30);
        Assert.Equal("spring", Data.id);
        Data.Buy();
        views.Hide(Window.Settings);
        game.StepUntil(static () => Data.id != "spring");
        // They get it for the next season.
        Assert.Equal((true, false), (Data.alreadyBuy, Data.isBoughtLate));
    }
}
