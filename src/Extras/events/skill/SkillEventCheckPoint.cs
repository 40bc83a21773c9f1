using engine.scene;
using engine.skeletons;
using views;

namespace events.skill;

/// <summary>The flag of a safe floor. It hangs at the foot of its pole until the player arrives.</summary>
public sealed class SkillEventCheckPoint : BaseViewCoreController
{
    [Bound] SkeletonView _flag;

    public void SetOpened(bool isOpened) => _flag.State.Set(0, isOpened ? "idle" : "down", loops: true);

    /// <summary>Hoists the flag, which then keeps waving.</summary>
    public void Open()
    {
        _flag.State.Set(0, "in", loops: false);
        _flag.State.Add(0, "idle", loops: true);
    }
}
