/*
 * Asks for confirmation before a running level is left. Closing and staying both just close the
 * window and differ only in the statistics, while quitting first tells the PreloseController and
 * then leaves the level.
 */
using analytics;
using engine.scene;
using engine.tasks;
using engine.ui.controls;
using model.config;
using views;

namespace ui.level;

/// <summary>Whether the player really wants to leave the level, and what that costs.</summary>
public sealed class QuitLevelWindowController : BaseUIController
{
    [Bound] Button _closeButton, _quitButton, _playButton;

    /// <summary>Shown when a life is at stake.</summary>
    [Bound] Node _reward;

    public override Task Hide()
    {
        StatisticController.SendActionsEvent("quit_m3", "hide");
        return base.Hide();
    }

    protected override void PrepareLinks()
    {
        StatisticController.SendActionsEvent("quit_m3", "show");
        // Asked once, while the links are prepared; a later change doesn't reach the open window.
        _reward.ActiveSelf = SystemController.GameController.PreloseController.CostsLife();
        _closeButton.Clicked.Add(() => Stay("close"));
        _playButton.Clicked.Add(() => Stay("stay"));
        _quitButton.Clicked.Add(() => Quit().Forget());
    }

    void Stay(string action)
    {
        StatisticController.SendActionsEvent("quit_m3", action);
        Close();
    }

    async Task Quit()
    {
        StatisticController.SendActionsEvent("quit_m3", "quit");
        // Leaving takes time, and another click meanwhile would report the quit twice. Nothing
        // here enables the buttons again.
        _closeButton.Interactable = _quitButton.Interactable = _playButton.Interactable = false;
        SystemController.GameController.PreloseController.OnQuit("quit");
        await SystemController.GameController.StartPlayController.LeaveLevel(Window.QuitLevelWindow);
    }
}
