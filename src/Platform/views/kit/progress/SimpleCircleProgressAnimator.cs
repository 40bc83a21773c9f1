using engine.draw;
using engine.scene;
using engine.tweens;
using views.kit.recipes;

namespace views.kit.progress;

/// <summary>A picture that appears bit by bit, in the way that its fill says.</summary>
public sealed class SimpleCircleProgressAnimator : VisualProgressAnimator
{
    [Bound] Image _image;

    public override Tween DoProgress(float endValue, float duration, bool snapping = false, bool slowDownAtEnd = false) =>
        ReadyToUseAnimations.DOValue(GetProgress, SetProgress, endValue, duration, snapping: false, slowDownAtEnd, _image);

    public override void SetProgress(float value) => _image.FillAmount = value;
    public override float GetProgress() => _image.FillAmount;
}
