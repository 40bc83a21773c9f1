/*
 * Lets a slider be used as a progress display and picks the animation that suits its kind.
 */
using engine.scene;
using engine.tweens;
using engine.ui.controls;
using views.kit.recipes;

namespace views.kit.progress;

/// <summary>A bar, with or without milestones.</summary>
public sealed class SliderAnimator : VisualProgressAnimator
{
    [Bound] Slider _slider;

    /// <summary>
    /// Milestones are checked first, because such a bar is also a plain slider, and its normal
    /// setter would convert each animated position again as if it were a value.
    /// </summary>
    public override Tween DoProgress(float endValue, float duration, bool snapping = false, bool slowDownAtEnd = false) => _slider switch
    {
        SliderWithOffsets withOffsets => ReadyToUseAnimations.DOValueWithOffsets(withOffsets, endValue, duration, snapping, slowDownAtEnd),
        _ when slowDownAtEnd => ReadyToUseAnimations.DOValueWithSlowDown(_slider, endValue, duration, snapping),
        _ => ReadyToUseAnimations.DOValue(_slider, endValue, duration, snapping),
    };

    public override void SetProgress(float value) => _slider.Value = value;
    public override float GetProgress() => _slider.Value;
}
