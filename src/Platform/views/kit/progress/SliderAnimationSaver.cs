using engine;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using views.kit.recipes;

namespace views.kit.progress;

/// <summary>
/// A bar that remembers the value the player saw last, even between runs, and fills up from there. The window takes no taps in the meantime.
/// </summary>
public sealed class SliderAnimationSaver : Component
{
    const float Rounding = 1e-6f;

    [Bound] Slider _slider;
    [Bound] float _fillTime = 1;

    /// <summary>Whether the time applies to the whole bar instead of the part to fill.</summary>
    [Bound] bool _fillsAtEvenSpeed;

    [Bound] bool _useProgressBarSound, _useTextPunch;
    [Bound] Label? _sliderFillText;

    public Node SliderRect => _slider.Node;
    public float SliderValue => _slider.Value;

    /// <param name="key">Name of the preference.</param>
    /// <param name="sequence">The animation; null if nothing has changed.</param>
    /// <param name="progressBarTextToSet">Shown when the bar is nearly at its new value; null to keep the text.</param>
    /// <returns>Whether the bar is filling.</returns>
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
