using engine.scene;
using engine.skeletons;
using views;

namespace events.clanevents;

/// <summary>Repeatedly shows how a wishing star moves from the board to the clan's jar. Restarts whenever it becomes visible.</summary>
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
