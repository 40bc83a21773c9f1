using engine.scene;
using engine.text;
using rewards;

namespace battlepass;

/// <summary>Shows the rewards of a step, and why the player cannot collect them.</summary>
public class BattlePassRewardBubblePresenter : RewardBubblePresenter
{
    [Bound] Label _text;

    public void BattlePassInit(BattlePassRewardBubbleParams bubbleParams)
    {
        Init(bubbleParams.RewardModel, autoHide: true);
        // A single reward is visible on the step itself.
        Container.ActiveSelf = bubbleParams.RewardModel.rewards.Count > 1;
        _text.Node.ActiveSelf = bubbleParams.Localization != "";
        _text.Text = bubbleParams.Localization;
        Node.Position = bubbleParams.Position;
        Node.MoveToFront();
    }
}
