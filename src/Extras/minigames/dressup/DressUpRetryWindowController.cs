/*
 * Lets the player continue, retry or quit, either from the back button or after a failed ending.
 * Each button first reports its action and then hands over to the scene or the game controller. It
 * needs a running game with at least one reward.
 */
using engine.scene;
using engine.tasks;
using engine.ui.controls;
using rewards;
using views;

namespace minigames.dressup;

/// <summary>Offers to restart, or to leave without the prize. During the game, the player can also continue.</summary>
public sealed class DressUpRetryWindowController : BaseUIController
{
    [Bound] Button _quitButton, _closeButton, _retryButton;
    [Bound] RewardItemPresenter _rewardItemPresenter;

    DressUpMiniGameController _controller = null!;

    static DressUpMiniGameSceneController Scene => SystemController.ViewManager.GetSceneController<DressUpMiniGameSceneController>()!;

    protected override void PrepareLinks()
    {
        _controller = DressUpMiniGameController.Running!;
        _rewardItemPresenter.Init(_controller.Proto.RewardsModel!.rewards[0]);
        // After the last choice, CurrentStep equals the number of steps. With 5 steps the button
        // is there from 0 to 4 and gone at 5, when nothing is left to continue.
        _closeButton.Node.ActiveSelf = _controller.Data.CurrentStep < _controller.Proto.Steps.Count;
        _closeButton.Clicked.Add(() =>
        {
            ReportAction("close");
            // Close is not called here, because HideRetryWindow hides this window itself before it
            // brings the panels back.
            Scene.HideRetryWindow().Forget();
        });
        _retryButton.Clicked.Add(() =>
        {
            ReportAction("retry");
            Close();
            Scene.RestartGame();
        });
        _quitButton.Clicked.Add(() =>
        {
            ReportAction("quit");
            Close();
            _controller.Quit();
        });
    }

    protected override void ReportAction(string action) => _controller.SendStatistic("mini_game_retry", action);
}
