using engine.scene;
using engine.text;
using engine.ui.controls;

namespace views.loader;

/// <summary>Explains why the game or a level cannot start, above everything else, until the player has read it.</summary>
public sealed class StartFailure : BaseViewCoreController
{
    [Bound] Label _reason;
    [Bound] Button _retryButton;

    /// <returns>False if there is no such view.</returns>
    public static async Task<bool> Tell(string view, Node canvas, string reason)
    {
        if ((await SystemController.ResourceManager.LoadPrefab(view))?.Clone(canvas).Get<StartFailure>() is not { } shown) return false;
        await shown.Show(reason);
        return true;
    }

    public async Task Show(string reason)
    {
        var pressed = new TaskCompletionSource();
        _reason.Text = reason;
        _retryButton.Clicked.Set(() => pressed.TrySetResult());
        await pressed.Task;
        Node.Destroy();
    }
}
