using engine.scene;
using engine.ui.controls;
using game.progression;
using model.config;
using views;

namespace ui.level;

/// <summary>Asks whether the player really does not want the level of the day.</summary>
public sealed class DailyLevelsSkipWindowController : BaseUIController
{
    [Bound] Button _playButton, _cancelButton;

    protected override void PrepareLinks()
    {
        DailyLevelsController.SendStatistic("daily_level_cancel", "show");
        _playButton.Clicked.Add(() =>
        {
            DailyLevelsController.SendStatistic("daily_level_cancel", "stay");
            SystemController.ViewManager.Show(Window.DailyLevelStartMatch3Window, withHide: ThisWindow);
        });
        _cancelButton.Clicked.Add(() =>
        {
            DailyLevelsController.SendStatistic("daily_level_cancel", "quit");
            SystemController.GameController.DailyLevelsController.CompleteCurrent(skip: true);
            Close();
        });
    }
}
