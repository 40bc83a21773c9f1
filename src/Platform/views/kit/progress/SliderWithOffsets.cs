using System.Numerics;
using engine.scene;
using engine.ui.controls;

namespace views.kit.progress;

/// <summary>
/// A bar with milestones on it. Between two of them, it only fills the visible part, so that every step can be seen. Setting <see cref="Value"/>
/// moves it to the corresponding position.
/// </summary>
public sealed class SliderWithOffsets : Slider
{
    const float Rounding = 1e-6f;

    /// <summary>For each milestone its value, and the width of the bar that it covers on both sides of its centre.</summary>
    [Bound] List<Vector3> _offsets = [];

    public IReadOnlyList<Vector3> Offsets => _offsets;

    /// <summary>Returns the position on the bar. Setting it converts a value to a position.</summary>
    public override float Value { get => base.Value; set => Set(CalcProgress(value)); }

    /// <summary>The position on the bar, for code that moves it step by step.</summary>
    public float unchangedValue { get => base.Value; set => Set(value); }

    public void SetOffsets(IEnumerable<Vector3> offsets) => _offsets = [.. offsets];

    /// <summary>For milestones given as shares of the bar.</summary>
    public void SetMaxValueWithOffsetsUpdate(float newMaxValue)
    {
        _offsets = _offsets.ConvertAll(offset => offset * newMaxValue);
        Max = newMaxValue;
    }

    /// <summary>Returns the position on the bar for a value. For a milestone it is its centre.</summary>
    public float CalcProgress(float value)
    {
        if (value < Rounding) return 0;
        if (value > Max - Rounding) return Max;
        Vector3 before = Vector3.Zero, behind = new(Max, 0, 0);
        foreach (var milestone in _offsets)
        {
            if (MathF.Abs(milestone.X - value) < Rounding) return milestone.X;
            if (milestone.X < value) before = milestone;
            else
            {
                behind = milestone;
                break;
            }
        }
        return float.Lerp(before.X + before.Z, behind.X - behind.Y, (value - before.X) / (behind.X - before.X));
    }
}
