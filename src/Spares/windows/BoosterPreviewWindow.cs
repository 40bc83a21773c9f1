using core;
using engine.scene;
using engine.tasks;
using engine.tweens;
using engine.ui.controls;
using model.config;
using shop;
using views;

namespace spares.windows;

/// <summary>Shows the available boosters, and leads to the next level to try them.</summary>
public sealed class BoosterPreviewWindow : BaseUIController
{
    /// <summary>The panel of the character next to the window.</summary>
    const UiPanel Character = UiPanel.MascotStartMatch3Easy;

    [Bound] Button _closeButton, _tryButton;

    protected override void PrepareLinks()
    {
        var views = SystemController.ViewManager;
        _closeButton.Clicked.Add(() =>
        {
            views.HideActiveWindow();
            views.Hide(Character);
        });
        _tryButton.Clicked.Add(() =>
        {
            views.Hide(Character);
            Features.Get<IStartLevels>().TryStartMatch3().Forget();
        });
    }

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        sequence.InsertCall(0.5, static () => SystemController.ViewManager.Show(Character));
    }
}
