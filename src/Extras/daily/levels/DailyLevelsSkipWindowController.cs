/*
 * Offers two ways out of the question: play returns to the start window of the daily level, while
 * cancel gives the level up for today and closes. The mascot is a panel of its own, so this window
 * shows and hides it along with itself.
 */
using core;
using engine.scene;
using engine.tweens;
using engine.ui.controls;
using model.config;
using views;

namespace daily.levels;

/// <summary>Asks whether the player really wants to skip the level of the day.</summary>
public sealed class DailyLevelsSkipWindowController : BaseUIController
{
    const UiPanel Character = UiPanel.DailyLevelsMascotQuitLevel;

    [Bound] Button _playButton, _cancelButton;

    public override Task Hide()
    {
        SystemController.ViewManager.Hide(Character);
        return base.Hide();
    }

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        // Half a second into the show animation, the mascot joins the window.
        sequence.InsertCall(0.5, static () => SystemController.ViewManager.Show(Character));
    }

    protected override void PrepareLinks()
    {
        _playButton.Clicked.Add(() =>
        {
            ReportAction("stay");
            SystemController.ViewManager.Show(Window.DailyLevelStartMatch3Window, withHide: ThisWindow);
        });
        _cancelButton.Clicked.Add(() =>
        {
            ReportAction("quit");
            // The chosen boosters were meant for this level, not for the next one.
            foreach (var booster in SystemController.User.start_boosters) booster.IsSelected = false;
            // Records today as played, restores the usual series and starts to load its next
            // level. Enough skips in a row also add days of waiting.
            Features.Get<DailyLevelsController>().CompleteCurrent(skip: true);
            Close();
        });
    }

    protected override void ReportAction(string action) => DailyLevelsController.SendStatistic("daily_level_cancel", action);
}
