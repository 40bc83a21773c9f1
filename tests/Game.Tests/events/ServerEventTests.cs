using core;
using match3.model;
using model.config;
using model.content;
using tests.server;

namespace tests.events;

/// <summary>A player at level 30, with events from the servers.</summary>
/// <param name="windows">The windows that can open.</param>
public abstract class ServerEventTests(params Window[] windows) : IDisposable
{
    /// <summary>Content that events may need.</summary>
    protected const ResourceGroup Pack = ResourceGroup.expansion_7_th;

    private protected ServedGame Served { get; } = new(30, ServedGame.DaysUntilRace, game =>
    {
        game.Content[nameof(ResourceGroup.expansion_7_th), "picture"] = "";
        game.Content["gui", "RaceWidget"] = AuthoredViews.Find("RaceWidget");
        foreach (var window in windows) game.Content["gui", $"{window}"] = AuthoredViews.Find($"{window}");
        game.Content["configs", "en"] = RecordCodec.Write(new LanguageSource
        {
            Dictionary = new()
            {
                ["StartMatch3LevelWindow_Button_Play"] = new TermData { Languages = ["Play"] },
                ["event_times_up_place"] = new TermData { Languages = ["Place {0}"] },
                ["race_general_button_lose"] = new TermData { Languages = ["Continue"] },
                ["lightning_info_1"] = new TermData { Languages = ["Lives for {0}{1} minutes{2}."] },
            },
        });
        game.Content["configs", "bubbles_bin"] = RecordCodec.Write(new BubblesModel { Active = true });
    });

    protected static GameController Game => RunningGame.System.GameController;

    public void Dispose() => Served.Dispose();

    /// <summary>Advances to a day on which such an event is active. Events that take turns return after some weeks.</summary>
    protected T Join<T>() where T : class, IEventController
    {
        for (int day = 0; day < 32; day++, Served.Now += TimeSpan.FromDays(1))
        {
            Wait(RunningGame.System.ServerController.TimeSyncController.Sync());
            Wait(Game.ServerEventsController.HasAvailableEvents());
            if (Game.Find<T>() != null) break;
        }
        var controller = Game.Find<T>()!;
        Served.Game.StepUntil(() => !controller.OnPause());
        return controller;
    }

    protected void Pass(TimeSpan time)
    {
        Served.Now += time;
        Wait(RunningGame.System.ServerController.TimeSyncController.Sync());
        // The game's clock advances with its frames.
        Served.Game.Step(2);
    }

    /// <param name="fill">Sets what was collected in the level.</param>
    protected void Win(Action<LevelData>? fill = null)
    {
        var level = new LevelData();
        fill?.Invoke(level);
        RunningGame.System.User.LevelData = level;
        RunningGame.System.User.gameData!.MaxCompletedMatch3Level++;
        Served.Game.Step(2);
    }

    protected void Wait(Task task)
    {
        Served.Game.StepUntil(() => task.IsCompleted);
        task.GetAwaiter().GetResult();
    }
}
