/*
 * Follows the slider from creation to destruction and writes its value times 100, rounded, so
 * 0.256 becomes 26%. The first call fills the label without waiting for a change.
 */
using System.Globalization;
using engine.scene;
using engine.text;
using engine.ui.controls;

namespace views.kit.progress;

/// <summary>Shows the fill of a bar in percent.</summary>
public sealed class ProgressValue : Component
{
    [Bound] Slider _targetSlider;
    [Bound] Label _label;

    protected override void OnCreate()
    {
        _targetSlider.Changed.Add(UpdateValue);
        UpdateValue(_targetSlider.Value);
    }

    protected override void OnDestroy() => _targetSlider.Changed.Remove(UpdateValue);

    void UpdateValue(float value) =>
        _label.Text = string.Create(CultureInfo.InvariantCulture, $"{MathF.Round(value * 100)}%");
}
