using System.Numerics;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using model.config;
using sound;
using views.kit.progress;

namespace views.kit.recipes;

public static partial class ReadyToUseAnimations
{
    /// <summary>Speed at the end of a slowed movement, and the resulting increase in time.</summary>
    const float EndSpeed = 0.4f, Lengthening = 1.65f;

    /// <summary>Fills a bar in a given time.</summary>
    /// <param name="punchTextScale">Size of the text's jump shortly before the end.</param>
    /// <param name="progressBarText">The text from then on; null to keep it.</param>
    public static Sequence DoAnimatedFillStaticTime(Slider slider, float duration, float endFillValue, bool playProgressBarSound,
        bool punchTextScale = false, Label? textMesh = null, string? progressBarText = null, float delay = 0, Ease fillEase = Ease.OutQuint)
    {
        var filling = slider is SliderWithOffsets withOffsets
            ? DOValue(() => withOffsets.unchangedValue, v => withOffsets.unchangedValue = v, withOffsets.CalcProgress(endFillValue),
                duration, false, false, slider)
            : DOValue(slider, endFillValue, duration);
        var sequence = new Sequence().WithTarget(slider).Insert(delay, filling.WithEase(fillEase));
        if (playProgressBarSound) SoundManager.Play(AudioClipType.progressbar);
        float almostFull = delay + 0.92f * duration;
        if (punchTextScale && textMesh != null) sequence.Insert(almostFull, textMesh.Node.PunchScale(new Vector2(0.1f), duration / 3, vibrato: 1));
        if (progressBarText != null && textMesh != null) sequence.InsertCall(almostFull, () => textMesh.Text = progressBarText);
        return sequence;
    }

    /// <summary>Fills a bar in a time that depends on the distance.</summary>
    /// <param name="sliderFullFillDuration">Seconds for the whole bar.</param>
    /// <inheritdoc cref="DoAnimatedFillStaticTime"/>
    public static Sequence DoAnimatedFillDynamicTime(Slider slider, float sliderFullFillDuration, float endFillValue, bool playProgressBarSound,
        bool punchTextScale = false, Label? textMesh = null, string? progressBarText = null, float delay = 0, Ease fillEase = Ease.OutQuint) =>
        DoAnimatedFillStaticTime(slider, MathF.Abs(endFillValue - slider.Value) / slider.Max * sliderFullFillDuration,
            endFillValue, playProgressBarSound, punchTextScale, textMesh, progressBarText, delay, fillEase);

    public static ValueTween<float> DOValue(Slider target, float endValue, float duration, bool snapping = false) =>
        DOValue(() => target.Value, v => target.Value = v, endValue, duration, snapping, slowDownAtEnd: false, target);

    public static ValueTween<float> DOValueWithSlowDown(Slider target, float endValue, float duration, bool snapping = false) =>
        DOValue(() => target.Value, v => target.Value = v, endValue, duration, snapping, slowDownAtEnd: true, target);

    /// <summary>Moves evenly along the bar, past the milestones.</summary>
    public static ValueTween<float> DOValueWithOffsets(
        SliderWithOffsets target, float endValue, float duration, bool snapping = false, bool slowDownAtEnd = false) =>
        DOValue(() => target.unchangedValue, v => target.unchangedValue = v, target.CalcProgress(endValue), duration, snapping, slowDownAtEnd, target);

    public static ValueTween<float> DORoundProgress(
        CircleFillHandler target, float endValue, float duration, bool snapping = false, bool slowDownAtEnd = false) =>
        DOValue(target.GetValue, target.SetValue, endValue, duration, snapping, slowDownAtEnd, target);

    public static ValueTween<float> DOValue(
        Func<float> get, Action<float> set, float endValue, float duration, bool snapping, bool slowDownAtEnd, object target)
    {
        Action<float> show = snapping ? v => set(MathF.Round(v)) : set;
        return slowDownAtEnd
            ? To.Value(get, show, endValue, duration * Lengthening, target).WithEase(SlowDown)
            : To.Value(get, show, endValue, duration, target);
    }

    /// <summary>Moves at full speed for half of the given time, slows down during a fifth of it, and then finishes slowly.</summary>
    static float SlowDown(float share)
    {
        float time = share * Lengthening, braking = Math.Clamp((time - 0.5f) / 0.2f, 0, 1);
        float way = Math.Min(time, 0.5f)
            + 0.2f * (braking - (1 - EndSpeed) * (braking * braking - braking * braking * braking / 3))
            + Math.Max(time - 0.7f, 0) * EndSpeed;
        return Easing.Apply(Ease.OutQuad, way);
    }
}
