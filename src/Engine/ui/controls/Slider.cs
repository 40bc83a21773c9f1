using System.Numerics;
using engine.input;
using engine.scene;

namespace engine.ui.controls;

/// <summary>A value between two limits, shown by a fill and a handle. Also serves as a progress bar.</summary>
public class Slider : Selectable, IDragHandler
{
    [Bound] float _min, _max = 1, _value;
    [Bound] bool _wholeNumbers, _vertical, _reversed;
    [Bound] Node? _fill, _handle;

    /// <summary>Raised with the new value whenever it changes, also from code.</summary>
    public Signal<float> Changed { get; } = new();

    public float Min
    {
        get => _min;
        set
        {
            _min = value;
            Set(_value);
        }
    }

    public float Max
    {
        get => _max;
        set
        {
            _max = value;
            Set(_value);
        }
    }

    public virtual float Value { get => _value; set => Set(value); }

    /// <summary>The value as a share between <see cref="Min"/> and <see cref="Max"/>, from 0 to 1.</summary>
    public float Share
    {
        get => _max == _min ? 0 : Math.Clamp((_value - _min) / (_max - _min), 0, 1);
        set => Value = float.Lerp(_min, _max, value);
    }

    public bool WholeNumbers { get => _wholeNumbers; set => _wholeNumbers = value; }

    /// <summary>The element whose length shows the value.</summary>
    public Node? Fill => _fill;

    /// <summary>The element whose position shows the value.</summary>
    public Node? Handle => _handle;

    public void Set(float value, bool notify = true)
    {
        value = Math.Clamp(_wholeNumbers ? MathF.Round(value) : value, Math.Min(_min, _max), Math.Max(_min, _max));
        bool hasChanged = value != _value;
        _value = value;
        ShowValue();
        if (hasChanged && notify) Changed.Invoke(value);
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        Follow(pointer);
    }

    public virtual void OnDragExpected(PointerEvent pointer) => pointer.DragsAtOnce = true;
    public virtual void OnDrag(PointerEvent pointer) => Follow(pointer);

    protected internal override void OnEnable()
    {
        base.OnEnable();
        ShowValue();
    }

    void Follow(PointerEvent pointer)
    {
        if (pointer.Button != 0 || !IsInteractable()) return;
        var track = _handle?.Parent ?? _fill?.Parent ?? Node;
        int axis = _vertical ? 1 : 0;
        float share = (track.ToLocal(pointer.World)[axis] - track.Rect.Min[axis]) / Math.Max(track.Size[axis], 1);
        Share = Math.Clamp(_reversed ? 1 - share : share, 0, 1);
    }

    void ShowValue()
    {
        int axis = _vertical ? 1 : 0;
        float share = Share;
        if (_fill != null) SetAnchors(_fill, axis, _reversed ? 1 - share : 0, _reversed ? 1 : share);
        if (_handle != null) SetAnchors(_handle, axis, _reversed ? 1 - share : share, _reversed ? 1 - share : share);
    }

    static void SetAnchors(Node node, int axis, float min, float max)
    {
        Vector2 low = node.AnchorMin, high = node.AnchorMax;
        low[axis] = min;
        high[axis] = max;
        (node.AnchorMin, node.AnchorMax) = (low, high);
    }
}
