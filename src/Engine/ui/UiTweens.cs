/*
 * Builds tweens that read a property of a control or group when they begin and write it at each
 * move. The element is also their target, so Tweens can find, stop or complete them by it.
 */
using System.Numerics;
using engine.tweens;
using engine.ui.controls;

namespace engine.ui;

/// <summary>Tweens for controls and groups.</summary>
public static class UiTweens
{
    public static ValueTween<float> TweenAlpha(this CanvasGroup group, float end, float duration) =>
        To.Value(() => group.Alpha, v => group.Alpha = v, end, duration, group);

    public static ValueTween<float> TweenValue(this Slider slider, float end, float duration) =>
        To.Value(() => slider.Value, v => slider.Value = v, end, duration, slider);

    public static ValueTween<Vector2> TweenPosition(this ScrollView scroll, Vector2 end, float duration) =>
        To.Value(() => scroll.NormalizedPosition, v => scroll.NormalizedPosition = v, end, duration, scroll);
}
