using engine.draw;
using engine.scene;

namespace views.kit.progress;

/// <summary>A ring that fills up, with a handle at its end.</summary>
public sealed class CircleFillHandler : Component
{
    const float AlmostFull = 0.9999f;

    [Bound] Image _circleFillImage;

    /// <summary>Rotates around the middle of the ring. Elements below <see cref="_handlerEdgeImage"/> stay upright.</summary>
    [Bound] Node? _fillHandler, _handlerEdgeImage;

    /// <summary>Shares of the ring that are always filled, and empty until it is full.</summary>
    [Bound] float _startOffset, _endOffset;

    public float GetValue() => Value;

    /// <param name="value">From 0 to 1.</param>
    public void SetValue(float value)
    {
        Value = value;
        float fill = value > AlmostFull ? 1 : float.Lerp(_startOffset, 1 - _endOffset, Math.Clamp(value, 0, 1));
        _circleFillImage.FillAmount = fill;
        if (_fillHandler != null) _fillHandler.Angle = -360 * fill;
        if (_handlerEdgeImage != null) _handlerEdgeImage.Angle = 360 * fill;
    }

    [field: Bound] float Value { get; set; }

    protected override void OnCreate() => SetValue(Value);
}
