using analytics;
using engine.scene;
using engine.tasks;
using engine.ui.controls;
using model.config;
using views;

namespace world.organizer;

/// <summary>Explains where stars come from, and leads to their use.</summary>
public sealed class ClickStarWindowController : BaseUIController
{
    /// <summary>Seconds before the player can close it.</summary>
    const float ReadingTime = 1;

    [Bound] Button _closeButton, _tasksButton;

    protected override void OnFirstFrame() => Listen().Forget();

    protected override void ReportAction(string action) => StatisticController.SendActionsEvent("how_to_play", action);

    async Task Listen()
    {
        await Wait.Seconds(ReadingTime);
        _closeButton.Clicked.Add(Close);
        _tasksButton.Clicked.Add(() => SystemController.ViewManager.Show(Window.QuestsOrganizerWindow, withHide: ThisWindow));
    }
}
