using System.Numerics;
using engine.scene;
using engine.ui.controls;

namespace views.kit.progress;

/// <summary>
/// A bar with milestones standing on it. Between two of them it is filled only as far as they leave it free, so that every
/// step can be seen. Setting the <see cref="Value"/> sets it to the place on the bar that the value means.
/// </summary>
public sealed class SliderWithOffsets : Slider
{
    const float Rounding = 1e-6f;

    /// <summary>For each milestone its value, and how much of the bar it covers before and behind its middle.</summary>
    [Bound] List<Vector3> _offsets = [];

    public IReadOnlyList<Vector3> Offsets => _offsets;

    /// <summary>Reads the place on the bar, writes the value that it stands for.</summary>
    public override float Value { get => base.Value; set => Set(CalcProgress(value)); }

    /// <summary>The place on the bar, for whoever moves it there step by step.</summary>
    public float unchangedValue { get => base.Value; set => Set(value); }

    public void SetOffsets(IEnumerable<Vector3> offsets) => _offsets = [.. offsets];

    /// <summary>For milestones written as shares of the bar.</summary>
    public void SetMaxValueWithOffsetsUpdate(float newMaxValue)
    {
        _offsets = _offsets.ConvertAll(offset => offset * newMaxValue);
        Max = newMaxValue;
    }

    /// <summary>The place on the bar for a value. Exactly at a milestone it is the middle of that.</summary>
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
