/*
 * Shows one reward of an episode: Init chooses between the final and the simple look, sets the
 * check mark and fills the bubble. The bubble opens on a tap, or when NarrativeProgressPanel
 * schedules ShowBubble and HideBubble in its opening animation.
 */
using engine.scene;
using engine.ui.controls;
using model.content;
using rewards;

namespace events.hub;

/// <summary>A reward within an episode. A tap shows its content.</summary>
public sealed class NarrativePresentPresenter : Component
{
    [Bound] Button _rewardButton;
    [Bound] RewardBubblePresenter _rewardBubble;
    [Bound] Node _finalReward, _simpleReward, _checkmark;

    public void Init(RewardModel rewardModel, bool isRewardReceived, bool isMax)
    {
        _finalReward.ActiveSelf = isMax;
        _simpleReward.ActiveSelf = !isMax;
        _checkmark.ActiveSelf = isRewardReceived;
        _rewardBubble.Init(rewardModel, autoHide: true);
    }

    public void ShowBubble() => _rewardBubble.Show();
    public void HideBubble() => _rewardBubble.Hide();

    protected override void OnCreate() => _rewardButton.Clicked.Add(ShowBubble);
}
