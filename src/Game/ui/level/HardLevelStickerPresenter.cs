using System.Globalization;
using engine.scene;
using engine.text;
using engine.tweens;
using views;

namespace ui.level;

/// <summary>Promises what a hard level pays. On ordinary ones there is nothing to promise.</summary>
public sealed class HardLevelStickerPresenter : BaseViewCoreController
{
    const float SwingTime = 0.2f;

    [Bound] Label _rewardValue;

    public void Init(int levelDifficult, int rewardValue)
    {
        Node.ActiveSelf = levelDifficult > 0 && rewardValue > 0;
        _rewardValue.Text = rewardValue.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>Shakes it, so that it is seen.</summary>
    public Sequence GetShowAnimation()
    {
        float rest = Node.Angle;
        return new Sequence().WithTarget(Node).Append(TurnTo(rest + 5)).Append(TurnTo(rest - 4)).Append(TurnTo(rest));

        Tween TurnTo(float angle) => Node.TweenAngle(angle, SwingTime).WithEase(Ease.Linear);
    }
}
