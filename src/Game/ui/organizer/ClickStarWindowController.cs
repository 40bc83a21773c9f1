using analytics;
using engine.scene;
using engine.tasks;
using engine.ui.controls;
using model.config;
using views;

namespace ui.organizer;

/// <summary>Tells where stars come from, and leads to what they are for.</summary>
public sealed class ClickStarWindowController : BaseUIController
{
    /// <summary>Nobody closes it before he has seen it.</summary>
    const float ReadingTime = 1;

    [Bound] Button _closeButton;

    public override Task Show()
    {
        StatisticController.SendActionsEvent("how_to_play", "show");
        return base.Show();
    }

    public override Task Hide()
    {
        StatisticController.SendActionsEvent("how_to_play", "hide");
        return base.Hide();
    }

    protected override void OnFirstFrame() => Listen().Forget();

    async Task Listen()
    {
        await Wait.Seconds(ReadingTime);
        _closeButton.Clicked.Add(() => SystemController.ViewManager.Show(Window.QuestsOrganizerWindow, withHide: ThisWindow));
    }
}
