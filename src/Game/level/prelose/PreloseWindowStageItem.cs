/*
 * Makes the items of the prelose window by copying a template. Both public Clone methods go
 * through the private one, which copies the node and chooses between picture with counter and
 * reward, and then fill in the copy. A picture is loaded after the copy has been returned, and its
 * resource is released when the item is destroyed.
 */
using System.Numerics;
using engine.draw;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using model.content;
using rewards;
using views;
using views.resources;

namespace level.prelose;

/// <summary>Something that the player would lose, and the mark that says so.</summary>
public sealed class PreloseWindowStageItem : BaseViewCoreController
{
    [Bound] Image _icon, _cross;
    [Bound] Label _counter;
    [Bound] RewardItemPresenter _reward;
    [Bound] Dictionary<PrelosePointPenaltyIconType, Sprite> _penaltyIcons;
    CachedResource<Sprite>? _picture;

    /// <summary>An item like this one. It goes again when there is no picture of the point.</summary>
    public PreloseWindowStageItem Clone(PrelosePointData point, Node parent)
    {
        var copy = Clone(parent, isReward: false);
        copy._counter.Text = point.Count;
        copy._cross.Sprite = _penaltyIcons[point.PenaltyIconType];
        // Not awaited: the caller gets the copy before its picture, and the copy may still remove
        // itself later.
        copy.Load(point.Sprite).Forget();
        return copy;
    }

    /// <inheritdoc cref="Clone(PrelosePointData, Node)"/>
    public PreloseWindowStageItem Clone(IReward reward, Node parent)
    {
        var copy = Clone(parent, isReward: true);
        copy._reward.Init(reward);
        return copy;
    }

    /// <summary>
    /// The item grows to 1.15 within 0.15 s and settles at 1 by 0.225 s. The cross starts at 0.12
    /// s, is opaque by 0.22 s and has shrunk from double size by 0.37 s.
    /// </summary>
    public Sequence GetShowSequence() => new Sequence().WithTarget(this)
        .Insert(0, Node.TweenScale(1.15f, 0.15f).From(Vector2.Zero).WithEase(Ease.OutBack))
        .Insert(0.15, Node.TweenScale(1, 0.075f))
        .Insert(0.12, _cross.TweenAlpha(1, 0.1f).From(0))
        .Insert(0.12, _cross.Node.TweenScale(1, 0.25f).From(new Vector2(2)).WithEase(Ease.OutBack));

    protected override void OnDestroy() => SystemController.ResourceManager.ReleaseCachedResource(_picture);

    PreloseWindowStageItem Clone(Node parent, bool isReward)
    {
        var copy = Node.Clone(parent).Require<PreloseWindowStageItem>();
        copy._reward.Node.ActiveSelf = isReward;
        copy._icon.Node.ActiveSelf = copy._counter.Node.ActiveSelf = !isReward;
        return copy;
    }

    async Task Load(string name)
    {
        // Kept in the field before the wait, so that OnDestroy can release it even while it is
        // loading.
        _picture = SystemController.ResourceManager.LoadCachedResource<Sprite>(name);
        await _picture.Task;
        // The item may have been destroyed during the wait; then neither icon nor node is touched.
        if (!Exists) return;
        if (_picture.Result() is { } picture) _icon.Sprite = picture;
        else Node.Destroy();
    }
}
