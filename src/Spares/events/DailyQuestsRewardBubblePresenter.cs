using System.Numerics;
using engine.scene;
using engine.ui.layout;
using rewards;

namespace spares.events;

/// <summary>Shows the reward of a task, with more space around it than on the track of the season.</summary>
public sealed class DailyQuestsRewardBubblePresenter : RewardBubblePresenter
{
    const float Above = 15, Between = 10;

    protected override void OnCreate()
    {
        base.OnCreate();
        var layout = Node.Require<LinearLayout>();
        layout.Padding += new Vector4(0, 0, 0, Above);
        layout.Spacing += Between;
    }
}
