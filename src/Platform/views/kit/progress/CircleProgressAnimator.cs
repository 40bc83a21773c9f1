/*
 * Connects the ring to the common progress interface. An animated change uses the ring's own
 * getter and setter, the same ones as an immediate change, so fill and handle stay together at
 * each step.
 */
using engine.scene;
using engine.tweens;
using views.kit.recipes;

namespace views.kit.progress;

/// <summary>Shows progress as a ring.</summary>
public sealed class CircleProgressAnimator : VisualProgressAnimator
{
    [Bound] CircleFillHandler _circleFillHandler;

    public override Tween DoProgress(float endValue, float duration, bool snapping = false, bool slowDownAtEnd = false) =>
        ReadyToUseAnimations.DORoundProgress(_circleFillHandler, endValue, duration, snapping, slowDownAtEnd);

    public override void SetProgress(float value) => _circleFillHandler.SetValue(value);
    public override float GetProgress() => _circleFillHandler.GetValue();
}
