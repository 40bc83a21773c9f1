/*
 * Plays a skeleton animation once, then swaps the skeleton for a button that can bounce.
 */
using engine.scene;
using engine.skeletons;
using engine.tweens;
using engine.ui.controls;
using views;
using views.kit.recipes;

namespace spares.events;

/// <summary>A present that opens once and is replaced by a button.</summary>
public sealed class RulerPresentAnimator : BaseViewCoreController
{
    const float Peak = 1.3f, PeakTime = 0.1f, BackTime = 0.2f;

    [Bound] string _animation = "";
    [Bound] SkeletonView _graphic;
    [field: Bound] public Button Button { get; private set; } = null!;

    public void PlayAnimation()
    {
        _graphic.Alpha = 1;
        _graphic.State.Set(0, _animation, loops: false);
        // The swap waits for the end of the animation, so the button does not appear over a
        // present that is still opening.
        _graphic.State.Completed.Set(_ => (Button.Node.ActiveSelf, _graphic.Node.ActiveSelf) = (true, false));
    }

    /// <summary>
    /// Both sizes derive from the scale at the time of the call: a button at 1 grows to 1.3 and
    /// returns to 1.
    /// </summary>
    public Tween Bounce() => ReadyToUseAnimations.DoBounceInSequence(Button.Node, Button.Node.Scale * Peak, Button.Node.Scale, PeakTime, BackTime);
}
