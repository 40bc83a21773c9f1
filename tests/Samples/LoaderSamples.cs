/*
 * Shows the loading screen for several pairs of scenes. Load sets the scene being left and starts
 * loading the next without waiting, so CountUp can move the progress bar meanwhile. The way back
 * from a level uses real scene switches instead.
 */
using core;
using engine.tasks;
using model.config;

namespace samples;

/// <summary>Variants of the loading screen.</summary>
static class LoaderSamples
{
    public static Dictionary<string, Action<ISystemController>> Openers { get; } = new()
    {
        ["Loader"] = static game =>
        {
            Load(game, Scene.NONE, Scene.World);
            CountUp(game).Forget();
        },
        ["Loader.download"] = static game =>
        {
            ((SystemController)game).ExpansionController = new SampleDownload();
            Load(game, Scene.World, Scene.NONE);
        },
        ["Loader.level"] = static game => Load(game, Scene.World, Scene.Match3),
        ["Loader.back"] = static game =>
        {
            game.ViewManager.SwitchScene(Scene.Match3);
            // The level must be current and fully loaded before the switch back; otherwise the
            // second switch would overlap the first.
            SampleGame.StepUntil(() => game.ViewManager is { CurrentScene: Scene.Match3, LoadingSceneInProgress: false });
            game.ViewManager.SwitchScene(Scene.World);
        },
        ["Loader.scenes"] = static game => Load(game, Scene.World, Scene.LevelCap),
    };

    static void Load(ISystemController game, Scene from, Scene to)
    {
        game.LoaderController.ChangeInternalScene(from);
        game.LoaderController.StartLoading(to).Forget();
    }

    static async Task CountUp(ISystemController game)
    {
        // Sends 0, 0.1 and so on to about 0.9, in ten steps of half a second. The value 1 is not
        // sent, so the bar stops short of full.
        for (float progress = 0; progress < 1; progress += 0.1f)
        {
            game.LoaderController.SetProgress(progress);
            await Wait.Seconds(0.5);
        }
    }
}
