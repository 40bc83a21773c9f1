using engine;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using views.kit.recipes;

namespace views.kit.progress;

/// <summary>
/// A bar that remembers, also from one run to the next, what the player saw last, and fills up from there. The window takes no
/// taps meanwhile.
/// </summary>
public sealed class SliderAnimationSaver : Component
{
    const float Rounding = 1e-6f;

    [Bound] Slider _slider;
    [Bound] float _fillTime = 1;

    /// <summary>The time is that of the whole bar instead of what there is to fill.</summary>
    [Bound] bool _fillsAtEvenSpeed;

    [Bound] bool _useProgressBarSound, _useTextPunch;
    [Bound] Label? _sliderFillText;

    public Node SliderRect => _slider.Node;
    public float SliderValue => _slider.Value;

    /// <param name="key">Under which the value is remembered.</param>
    /// <param name="sequence">The filling; null when there is nothing new to show.</param>
    /// <param name="progressBarTextToSet">Shown when the bar is nearly there; null leaves the text.</param>
    /// <returns>Whether the bar fills up.</returns>
    public bool UpdateSliderValue(string key, float newValue, BaseUIController controllerToLock, out Sequence? sequence,
        string? progressBarTextToSet = null, float delay = 0, Ease sliderEase = Ease.OutQuint)
    {
        float oldValue = GetOldValue(key);
        sequence = null;
        if (MathF.Abs(newValue - oldValue) <= Rounding * Math.Max(MathF.Abs(newValue), MathF.Abs(oldValue)))
        {
            _slider.Value = newValue;
            return false;
        }
        SaveValue(key, newValue);
        controllerToLock.LocalLock = true;
        _slider.Value = oldValue;
        sequence = _fillsAtEvenSpeed
            ? ReadyToUseAnimations.DoAnimatedFillDynamicTime(_slider, _fillTime, newValue, _useProgressBarSound,
                _useTextPunch, _sliderFillText, progressBarTextToSet, delay, sliderEase)
            : ReadyToUseAnimations.DoAnimatedFillStaticTime(_slider, _fillTime, newValue, _useProgressBarSound,
                _useTextPunch, _sliderFillText, progressBarTextToSet, delay, sliderEase);
        UnlockAfter(sequence.Done, controllerToLock).Forget();
        return true;
    }

    public static float GetOldValue(string key) => Engine.Current.Preferences.GetFloat(key);
    public static void SaveValue(string key, float newValue) => Engine.Current.Preferences.Set(key, newValue);
    public static void ResetData(string key) => Engine.Current.Preferences.Delete(key);

    static async Task UnlockAfter(Task filling, BaseUIController locked)
    {
        await filling;
        if (locked.Exists) locked.LocalLock = false;
    }
}
