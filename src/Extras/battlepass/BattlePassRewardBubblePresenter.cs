using engine.scene;
using engine.text;
using rewards;

namespace battlepass;

/// <summary>Tells what a step of the track pays, and what keeps the player from it.</summary>
public class BattlePassRewardBubblePresenter : RewardBubblePresenter
{
    [Bound] Label _text;

    public void BattlePassInit(BattlePassRewardBubbleParams bubbleParams)
    {
        Init(bubbleParams.RewardModel, autoHide: true);
        // A single one is seen on the step itself.
        Container.ActiveSelf = bubbleParams.RewardModel.rewards.Count > 1;
        _text.Node.ActiveSelf = bubbleParams.Localization != "";
        _text.Text = bubbleParams.Localization;
        Node.Position = bubbleParams.Position;
        Node.MoveToFront();
    }
}
