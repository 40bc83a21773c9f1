using core;
using engine.scene;
using engine.tasks;
using model.config;
using views.dialogs;

namespace start;

/// <summary>Shows the window for a missing connection above the loading screen, before there is a scene to return to.</summary>
static class NoInternet
{
    /// <summary>Completes when the player has tried again and there is a connection.</summary>
    public static async Task WaitForRetry(ISystemController game, Node canvas)
    {
        var prefab = await game.ResourceManager.LoadPrefab(nameof(Window.NoInternet));
        if (prefab?.Clone(canvas).Get<NoInternetWindowController>() is not { } window)
        {
            await Wait.NextFrame();
            return;
        }
        var retried = new TaskCompletionSource();
        window.Show(new NoInternetWindowParameter { Action = () => retried.TrySetResult(), EnableWinBackground = true }).Forget();
        await retried.Task;
    }
}
