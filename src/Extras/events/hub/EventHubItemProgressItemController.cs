/*
 * Shows a present on the progress bar, with a separate look for the last one, and a bubble with
 * its content. The bubble opens on a tap, which is also reported, or through ShowTooltip when
 * EventHubActiveState presents the rewards in turn.
 */
using engine.scene;
using engine.ui.controls;
using model.config;
using model.content;
using rewards;
using views;

namespace events.hub;

/// <summary>A reward within an episode. A tap shows its content.</summary>
public sealed class EventHubItemProgressItemController : BaseViewCoreController
{
    [Bound] Button _trigger;
    [Bound] Node _finalReward, _simpleReward;
    [Bound] RewardBubblePresenter _rewardBubblePresenter;

    public void Init(RewardModel model, bool isLast)
    {
        (_finalReward.ActiveSelf, _simpleReward.ActiveSelf) = (isLast, !isLast);
        _rewardBubblePresenter.Init(model, autoHide: true);
    }

    public void ShowTooltip()
    {
        // Neighbouring presents share the container and could otherwise cover the bubble.
        Node.MoveToFront();
        _rewardBubblePresenter.Show();
    }

    public void HideTooltip() => _rewardBubblePresenter.Hide();

    protected override void OnCreate() => _trigger.Clicked.Add(() =>
    {
        // If the window is not found, the report gets null as its card.
        HubEventsController.Report(SystemController.ViewManager.Get<EventHubWindowController>(Window.EventHubWindow)?.ShownCard, "chest");
        ShowTooltip();
    });
}
