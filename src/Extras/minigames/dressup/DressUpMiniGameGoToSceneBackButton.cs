/*
 * Reports a "close" action for the running game, if there is one, and opens the retry window,
 * where the player can then continue, restart or quit.
 */
using engine.scene;
using engine.ui.controls;
using model.config;
using views;

namespace minigames.dressup;

/// <summary>Asks whether the player really wants to leave.</summary>
public sealed class DressUpMiniGameGoToSceneBackButton : BaseUIController
{
    [Bound] Button _button;

    protected override void PrepareLinks() => _button.Clicked.Add(static () =>
    {
        DressUpMiniGameController.Running?.SendStatistic("mini_game_dress_up", "close");
        SystemController.ViewManager.Show(Window.DressUpRetryWindow);
    });
}
