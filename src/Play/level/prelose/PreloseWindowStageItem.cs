/*
 * Serves as both template and copy: the public Clone methods duplicate the node through the
 * private one, then fill the copy with either a point or a reward. GetShowSequence returns the
 * entrance for the caller to place in its own timeline.
 */
using System.Numerics;
using engine.draw;
using engine.scene;
using engine.tweens;
using model.content;
using rewards;

namespace level.prelose;

/// <summary>Something that the player would lose, with a mark that shows it.</summary>
public sealed class PreloseWindowStageItem : BaseStageQuitPossibleRewardPresenter
{
    [Bound] Image _cross;

    /// <summary>The picture and number of a point. A reward may replace them.</summary>
    [Bound] Node _point;

    [Bound] RewardItemPresenter _reward;
    [Bound] Dictionary<PrelosePointPenaltyIconType, Sprite> _penaltyIcons;

    public PreloseWindowStageItem Clone(PrelosePointData point, Node parent)
    {
        var copy = Clone(parent, isReward: false);
        // Each kind of mark needs an entry in _penaltyIcons, as a missing key throws. Rewards keep
        // the mark of the prefab.
        copy._cross.Sprite = _penaltyIcons[point.PenaltyIconType];
        copy.Init(point);
        return copy;
    }

    public PreloseWindowStageItem Clone(IReward reward, Node parent)
    {
        var copy = Clone(parent, isReward: true);
        copy._reward.Init(reward);
        return copy;
    }

    /// <summary>
    /// The item overshoots to 1.15 and settles by 0.225 seconds. The mark starts at 0.12, before
    /// that ends, and shrinks from double size until 0.37.
    /// </summary>
    public Sequence GetShowSequence() => new Sequence().WithTarget(this)
        .Insert(0, Node.TweenScale(1.15f, 0.15f).From(Vector2.Zero).WithEase(Ease.OutBack))
        .Insert(0.15, Node.TweenScale(1, 0.075f))
        .Insert(0.12, _cross.TweenAlpha(1, 0.1f).From(0))
        .Insert(0.12, _cross.Node.TweenScale(1, 0.25f).From(new Vector2(2)).WithEase(Ease.OutBack));

    PreloseWindowStageItem Clone(Node parent, bool isReward)
    {
        var copy = Node.Clone(parent).Require<PreloseWindowStageItem>();
        (copy._reward.Node.ActiveSelf, copy._point.ActiveSelf) = (isReward, !isReward);
        // Sets both nodes, so exactly one is active whatever state the template had.
        return copy;
    }
}
