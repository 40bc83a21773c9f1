/*
 * Asks whether to keep or drop the daily level, with a character panel that joins it half a second
 * into the opening. The play button leads on to the start window in place of this one, and the
 * cancel button completes the level as skipped and closes. Showing, hiding and both answers are
 * reported to the statistics.
 */
using engine.scene;
using engine.tweens;
using engine.ui.controls;
using game.progression;
using model.config;
using views;

namespace ui.level;

/// <summary>Asks whether the player really does not want the level of the day.</summary>
public sealed class DailyLevelsSkipWindowController : BaseUIController
{
    const UiPanel Character = UiPanel.DailyLevelsMascotQuitLevel;

    [Bound] Button _playButton, _cancelButton;

    public override Task Hide()
    {
        // The character is a panel of its own and would stay on the screen if it were not hidden
        // along with the window.
        SystemController.ViewManager.Hide(Character);
        DailyLevelsController.SendStatistic("daily_level_cancel", "hide");
        return base.Hide();
    }

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        sequence.InsertCall(0.5, static () => SystemController.ViewManager.Show(Character));
    }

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
