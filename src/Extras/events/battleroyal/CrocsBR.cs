using engine.scene;
using engine.skeletons;
using views;

namespace events.battleroyal;

/// <summary>A crocodile that waits in the lava, comes up, snaps and goes down again, over and over.</summary>
public sealed class CrocsBR : BaseViewCoreController
{
    static readonly string[] AnimationOrder = ["idle_under", "in", "idle", "out"];

    [Bound] SkeletonView _skeleton;

    /// <summary>Two crocodiles begin with different ones.</summary>
    [Bound] int _animIndex;

    protected override void OnCreate()
    {
        _skeleton.State.Completed.Add(_ => PlayNext());
        PlayNext();
    }

    void PlayNext()
    {
        _skeleton.State.Set(0, AnimationOrder[_animIndex], loops: false);
        _animIndex = (_animIndex + 1) % AnimationOrder.Length;
    }
}
