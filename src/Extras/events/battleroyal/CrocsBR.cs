using engine.scene;
using engine.skeletons;
using views;

namespace events.battleroyal;

/// <summary>A crocodile that repeatedly rises from the lava, snaps and dives.</summary>
public sealed class CrocsBR : BaseViewCoreController
{
    static readonly string[] AnimationOrder = ["idle_under", "in", "idle", "out"];

    [Bound] SkeletonView _skeleton;

    /// <summary>Lets two crocodiles start with different animations.</summary>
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
