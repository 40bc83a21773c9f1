using engine.scene;
using engine.text;
using engine.ui.controls;
using views;

namespace core.start;

/// <summary>Names what keeps the game from starting, above the loading screen, until the player wants to try again.</summary>
public sealed class StartFailure : BaseViewCoreController
{
    [Bound] Label _reason;
    [Bound] Button _retryButton;

    public async Task Show(string reason)
    {
        var pressed = new TaskCompletionSource();
        _reason.Text = reason;
        _retryButton.Clicked.Set(() => pressed.TrySetResult());
        await pressed.Task;
        Node.Destroy();
    }
}
