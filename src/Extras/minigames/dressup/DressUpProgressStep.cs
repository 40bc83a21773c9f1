/*
 * Activates the node of the animation when a result arrives, and then plays the right or wrong
 * animation once, without looping.
 */
using engine.scene;
using engine.skeletons;

namespace minigames.dressup;

/// <summary>Shows whether a choice was right.</summary>
public sealed class DressUpProgressStep : Component
{
    const string Right = "right_choice", Wrong = "wrong_choice";

    [Bound] SkeletonView _animation;

    public void SetChoose(bool isCorrect)
    {
        _animation.Node.ActiveSelf = true;
        _animation.State.Set(0, isCorrect ? Right : Wrong, loops: false);
    }
}
