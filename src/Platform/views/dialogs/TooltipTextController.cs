using System.Numerics;
using core;
using engine.tasks;
using model.config;

namespace views.dialogs;

/// <summary>Shows a short message where the player has tapped, without a window.</summary>
public sealed class TooltipTextController : BaseController
{
    /// <param name="place">Position in the world.</param>
    public void Show(string text, Vector2 place)
    {
        var views = SystemController.ViewManager;
        var presenter = SystemController.ResourceManager.InstantiatePrefabByName<TooltipTextPresenter>(
            nameof(TooltipTextPresenter), ResourceGroup.gui, views.Canvas);
        if (presenter == null) return;
        presenter.Node.Position = place;
        Remove(presenter, presenter.Show(text)).Forget();
    }

    static async Task Remove(TooltipTextPresenter presenter, float seconds)
    {
        await Wait.Seconds(seconds);
        if (presenter.Exists) presenter.Node.Destroy();
    }
}
