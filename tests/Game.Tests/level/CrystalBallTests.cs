/*
 * Follows the charge of the crystal ball through wins, exits from a level and levels of events.
 * The constructor starts the game with five completed levels and sets the ball to begin at level 6
 * and to need three wins. Leave enters the match-3 scene and returns to the world without a win.
 */
using level.doublewheel;
using model.config;
using tests.events;

namespace tests.level;

/// <summary>Three consecutive wins charge the crystal ball.</summary>
public sealed class CrystalBallTests : IDisposable
{
    readonly RunningGame _game = new();

    public CrystalBallTests()
    {
        _game.Content["configs", "state"] = """{ "raw": true, "MaxCompletedMatch3Level": 5 }""";
        _game.Start();
        var model = RunningGame.System.SystemModel.MetaMechanicModel;
        (model.IsActive, model.LevelToStart, model.CompletedLevelsToUse) = (true, 6, 3);
    }

    static MetaMechanicController Ball => RunningGame.System.GameController.MetaMechanicController;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Wins_charge_it_and_a_level_left_without_one_empties_it()
    {
        LocalEvent.Win(1);
        // The first win only starts the ball and does not count as charge.
        Assert.Equal((true, 0), (Ball.IsStarted, Ball.GetProgress().Completed));
        LocalEvent.Win(2);
        Leave();
        // An incomplete charge survives an abandoned level; a full one is used up by it, as the
        // last assertion shows.
        Assert.Equal((false, 2), (Ball.ReadyToUse(), Ball.GetProgress().Completed));
        LocalEvent.Win(2);
        Assert.Equal((true, 3), (Ball.ReadyToUse(), Ball.GetProgress().Completed));
        Leave();
        Assert.Equal((false, 0), (Ball.ReadyToUse(), Ball.GetProgress().Completed));
    }

    [Fact]
    public void Levels_of_events_neither_charge_it_nor_use_it()
    {
        // One win to start the ball and three to charge it.
        LocalEvent.Win(4);
        RunningGame.System.User.gameData!.SetData("_daily", 7, 0, 0);
        Assert.False(Ball.ReadyToUse());
        // A win while the data of the event's level is set, so it must leave the charge alone.
        RunningGame.System.User.gameData.MaxCompletedMatch3Level++;
        Leave();
        RunningGame.System.User.gameData.Reset();
        Assert.True(Ball.ReadyToUse());
    }

    void Leave()
    {
        foreach (var scene in new[] { Scene.Match3, Scene.World })
        {
            var showing = RunningGame.System.ViewManager.SwitchSceneAsync(scene);
            _game.StepUntil(() => showing.IsCompleted);
        }
    }
}
