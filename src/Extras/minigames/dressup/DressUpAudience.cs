using engine.scene;
using engine.skeletons;

namespace minigames.dressup;

/// <summary>The spectators, who each react in their own way.</summary>
public sealed class DressUpAudience : Component
{
    const string Idle = "idle", Pleased = "happy", Puzzled = "sad";

    /// <summary>Each has an animation for every opinion.</summary>
    [Bound] List<SkeletonView> _spectators;

    /// <summary>Thrown onto the stage at the end.</summary>
    [Bound] Node _flowers;

    public void React(bool isPleased)
    {
        foreach (var spectator in _spectators)
        {
            spectator.State.Set(0, isPleased ? Pleased : Puzzled, loops: false);
            spectator.State.Add(0, Idle, loops: true);
        }
    }

    public void ThrowFlowers()
    {
        _flowers.ActiveSelf = false;
        _flowers.ActiveSelf = true;
    }
}
