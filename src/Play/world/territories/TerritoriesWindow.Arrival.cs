using core;
using engine;
using engine.tasks;
using level;
using model.config;
using tutorial;

namespace world.territories;

/// <summary>Leaves players alone who look around in a new place, and notices those who don't know what to do there.</summary>
partial class TerritoriesWindow
{
    /// <summary>Seconds without any action after which a player seems to need help.</summary>
    const float Patience = 30;

    static bool IsLookingOrListening =>
        Engine.Current.Input.Events.Count > 0 || TutorialController.IsTutorialActive
        || Views.Get<WorldBubblesController>(UiPanel.WorldBubbles) is { BubbleShowing: true };

    /// <summary>Completes with true when the player has done nothing for a while, or with false as soon as they open or play something.</summary>
    static async Task<bool> IsPlayerAtALoss()
    {
        await Wait.While(static () => TutorialController.IsTutorialActive);
        double quietSince = Engine.Current.Clock.Time;
        bool isBusy = false;
        await Wait.Until(() =>
        {
            isBusy = Views.CurrentScene != Scene.World || Views.IsShowingAnyWindow || Features.Get<StartLevelController>().levelLoading;
            if (IsLookingOrListening) quietSince = Engine.Current.Clock.Time;
            return isBusy || Engine.Current.Clock.Time >= quietSince + Patience;
        });
        return !isBusy;
    }
}
