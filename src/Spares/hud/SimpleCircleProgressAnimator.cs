/*
 * Uses the fill amount of the image as the progress itself, so no second value has to be kept in
 * step, and DoProgress tweens it through the same getter and setter.
 */
using engine.draw;
using engine.scene;
using engine.tweens;
using views.kit.progress;
using views.kit.recipes;

namespace spares.hud;

/// <summary>A picture that appears gradually, depending on its kind of fill.</summary>
public sealed class SimpleCircleProgressAnimator : VisualProgressAnimator
{
    [Bound] Image _image;

    /// <summary>
    /// The snapping argument has no effect, as false is passed on.
    /// </summary>
    public override Tween DoProgress(float endValue, float duration, bool snapping = false, bool slowDownAtEnd = false) =>
        ReadyToUseAnimations.DOValue(GetProgress, SetProgress, endValue, duration, snapping: false, slowDownAtEnd, _image);

    public override void SetProgress(float value) => _image.FillAmount = value;
    public override float GetProgress() => _image.FillAmount;
}
