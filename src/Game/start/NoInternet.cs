using core;
using engine.scene;
using engine.tasks;
using model.config;
using views.dialogs;

namespace start;

/// <summary>The no-internet window while there is nothing yet to go back to: it stands above the loading screen.</summary>
static class NoInternet
{
    /// <summary>Ends when the player has tried again and the connection was back.</summary>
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
