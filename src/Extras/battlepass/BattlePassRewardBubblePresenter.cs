using engine.scene;
using engine.text;
using engine.ui.layout;
using rewards;

namespace battlepass;

/// <summary>Shows the rewards of a step, and why the player cannot collect them.</summary>
public class BattlePassRewardBubblePresenter : RewardBubblePresenter
{
    /// <summary>Smallest distance between the tail's tip and the side of the bubble.</summary>
    const float TailMargin = 44;

    [Bound] Label _text;
    [Bound] Node _tail;

    public void BattlePassInit(BattlePassRewardBubbleParams bubbleParams)
    {
        Init(bubbleParams.RewardModel, autoHide: true);
        // A single reward is visible on the step itself.
        Container.ActiveSelf = bubbleParams.RewardModel.rewards.Count > 1;
        _text.Node.ActiveSelf = bubbleParams.Localization != "";
        _text.Text = bubbleParams.Localization;
        Node.MoveToFront();
    }

    protected override void OnStartShow()
    {
        base.OnStartShow();
        LayoutStage.Rebuild(Node);
        StayInWindow();
    }

    /// <summary>Moves the bubble sideways if it would leave the window. The tail keeps its place.</summary>
    void StayInWindow()
    {
        var window = Node.Parent!.Rect;
        float width = Node.Size.X, left = Node.LocalPosition.X - width / 2;
        float shift = Math.Clamp(left, window.Left, Math.Max(window.Right - width, window.Left)) - left;
        float tail = Math.Clamp(width / 2 - shift, TailMargin, width - TailMargin) / width;
        Node.Pivot = Node.Pivot with { X = tail };
        _tail.AnchorMin = _tail.AnchorMin with { X = tail };
        _tail.AnchorMax = _tail.AnchorMax with { X = tail };
    }
}
