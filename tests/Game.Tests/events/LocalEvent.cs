using core;
using model.config;
using model.content;
using model.events.local;

namespace tests.events;

/// <summary>A game with a single event timed by the game, and common assertions for such events.</summary>
static class LocalEvent
{
    public static int Money => RunningGame.System.User.money.GetValue(MoneyData.Types.Hard);

    /// <returns>The event's controller.</returns>
    public static T Start<T>(RunningGame game, BaseLocalEventModel model) where T : class
    {
        game.Content["configs", "state"] = """{ "raw": true, "MaxCompletedMatch3Level": 1 }""";
        game.Start();
        return Add<T>(game, model);
    }

    /// <summary>Starts an event in a running game.</summary>
    public static T Add<T>(RunningGame game, BaseLocalEventModel model) where T : class
    {
        (model.Id, model.DurationInHours, model.RepeatDelayInHours, model.Conditions) = (model.Type.ToString(), 24, 48, new EventConditions());
        RunningGame.System.SystemModel.EventsModel.Events.Add(model);
        var starting = RunningGame.System.GameController.LocalEventsController.ForceStart(model.Id);
        game.StepUntil(() => starting.IsCompleted);
        return Find<T>() ?? throw new InvalidOperationException(game.LogText);
    }

    public static T? Find<T>() where T : class => RunningGame.System.GameController.Find<T>();

    public static void Win(int levels = 1)
    {
        for (int i = 0; i < levels; i++) RunningGame.System.User.gameData!.MaxCompletedMatch3Level++;
    }

    /// <summary>Ends the event, and brings the player to the world when its next run is due.</summary>
    public static void ReturnForNextRun(RunningGame game, IEventController running, IActiveLocalEvent record)
    {
        running.SkipToEnd();
        game.Step(3);
        record.SetActivationDateTime(record.GetActivationDateTime() - 48 * 3600_000);
        Return(game);
    }

    public static void Return(RunningGame game)
    {
        var showing = RunningGame.System.ViewManager.Show(Scene.World, needToRestartScene: true);
        game.StepUntil(() => showing.IsCompleted && !RunningGame.System.LoaderController.IsShowed);
    }

    public static RewardModel Coins(int count) => RewardModel.OfCoins(count);
}
