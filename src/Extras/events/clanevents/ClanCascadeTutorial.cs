using engine.scene;
using engine.skeletons;
using views;

namespace events.clanevents;

/// <summary>Shows again and again how a wishing star gets from the board into the clan's jar. It begins anew whenever it is seen anew.</summary>
public sealed class ClanCascadeTutorial : BaseViewCoreController
{
    [Bound] SkeletonView _skeleton;

    protected override void OnEnable()
    {
        Stop();
        _skeleton.State.Set(0, "animation", loops: true);
    }

    protected override void OnDisable() => Stop();

    void Stop() => _skeleton.State[0].Clear();
}
