/*
 * Shows the prize of the running game and reports each button before acting on it. Closing leaves
 * the game as it is, skipping completes it without a prize, and playing switches to the dressing
 * scene, which marks the game as started.
 */
using engine.scene;
using engine.ui.controls;
using model.config;
using rewards;
using views;

namespace minigames.dressup;

/// <summary>Introduces the character and the prize. The player can decline.</summary>
public sealed class DressUpStartWindowController : BaseUIController
{
    [Bound] Button _skipButton, _closeButton, _playButton;
    [Bound] RewardItemPresenter _rewardItemPresenter;

    DressUpMiniGameController _controller = null!;

    protected override void PrepareLinks()
    {
        _controller = DressUpMiniGameController.Running!;
        // The model must have at least one reward, and only the first is shown.
        _rewardItemPresenter.Init(_controller.Proto.RewardsModel!.rewards[0]);
        _closeButton.Clicked.Add(() =>
        {
            ReportAction("close");
            Close();
        });
        _skipButton.Clicked.Add(() =>
        {
            ReportAction("skip");
            _controller.Skip();
            Close();
        });
        _playButton.Clicked.Add(() =>
        {
            ReportAction("play");
            Close();
            SystemController.ViewManager.SwitchScene(Scene.DressUpMiniGame);
        });
    }

    protected override void ReportAction(string action) => _controller.SendStatistic("mini_game_start", action);
}
