using System.Numerics;
using engine.input;
using engine.scene;

namespace engine.ui.controls;

/// <summary>How far the content can be moved: without limit, beyond its edges with a spring, or exactly to them.</summary>
public enum ScrollMovement { Unrestricted, Elastic, Clamped }

/// <summary>
/// Moves its content, the element below it, by dragging and with the wheel. While the component is disabled, the content stays where code and tweens
/// put it.
/// </summary>
public class ScrollView : Component, IDragHandler, IWheelHandler
{
    const float SlowestSpeed = 5;

    [Bound] Node? _content;
    [Bound] bool _horizontal, _vertical = true, _inertia = true;
    [Bound] ScrollMovement _movement = ScrollMovement.Elastic;
    [Bound] float _elasticity = 0.1f, _decelerationRate = 0.135f, _scrollSensitivity = 120;
    bool _isDragged;
    Vector2 _dragStart, _dragWay, _velocity, _lastPlace, _lastSize, _lastViewSize, _placeBeforeFrame;

    /// <summary>
    /// Raised once per frame with <see cref="NormalizedPosition"/> when the content or the view has moved or changed its size, for whatever reason.
    /// </summary>
    public Signal<Vector2> Changed { get; } = new();

    /// <summary>By default, the first element below.</summary>
    public Node Content
    {
        get => _content ??= FindContent();
        set => _content = value;
    }

    public bool Horizontal { get => _horizontal; set => _horizontal = value; }
    public bool Vertical { get => _vertical; set => _vertical = value; }

    /// <summary>Whether the content glides on after it is released.</summary>
    public bool Inertia { get => _inertia; set => _inertia = value; }

    public ScrollMovement Movement { get => _movement; set => _movement = value; }

    /// <summary>Seconds in which the spring pulls the content back.</summary>
    public float Elasticity { get => _elasticity; set => _elasticity = value; }

    /// <summary>Share of its speed that gliding content still has after a second.</summary>
    public float DecelerationRate { get => _decelerationRate; set => _decelerationRate = value; }

    /// <summary>Distance for one notch of the wheel.</summary>
    public float ScrollSensitivity { get => _scrollSensitivity; set => _scrollSensitivity = value; }

    /// <summary>Units per second. Upward movement, which shows the lower content, is positive.</summary>
    public Vector2 Velocity { get => _velocity; set => _velocity = value; }

    /// <summary>From (0, 0), the lower left end of the content, to (1, 1), the upper right one.</summary>
    public Vector2 NormalizedPosition
    {
        get => new(GetPosition(0), GetPosition(1));
        set
        {
            SetPosition(0, value.X);
            SetPosition(1, value.Y);
        }
    }

    /// <summary>0 at the left end, 1 at the right.</summary>
    public float HorizontalPosition { get => GetPosition(0); set => SetPosition(0, value); }

    /// <summary>1 at the top, 0 at the bottom.</summary>
    public float VerticalPosition { get => GetPosition(1); set => SetPosition(1, value); }

    public void StopMovement() => _velocity = Vector2.Zero;

    /// <summary>Moves the content without interrupting a drag or glide, after it has grown at its beginning.</summary>
    public void Shift(Vector2 way)
    {
        Content.AnchoredPosition += way;
        _dragStart += way;
        _placeBeforeFrame += way;
    }

    public virtual void OnDragExpected(PointerEvent pointer)
    {
        if (pointer.Button == 0) StopMovement();
    }

    public virtual void OnBeginDrag(PointerEvent pointer)
    {
        if (pointer.Button != 0) return;
        _isDragged = true;
        _dragStart = Content.AnchoredPosition;
        _dragWay = Vector2.Zero;
    }

    public virtual void OnDrag(PointerEvent pointer)
    {
        if (!_isDragged || pointer.Button != 0) return;
        _dragWay += (Node.ToLocal(pointer.World) - Node.ToLocal(pointer.World - pointer.WorldDelta)) * Axes;
        Content.AnchoredPosition = _dragStart + _dragWay;
        var excess = GetExcess();
        if (_movement == ScrollMovement.Clamped) Content.AnchoredPosition -= excess;
        else if (_movement == ScrollMovement.Elastic) Content.AnchoredPosition += Yield(excess) - excess;
    }

    public virtual void OnEndDrag(PointerEvent pointer)
    {
        if (pointer.Button == 0) _isDragged = false;
    }

    public virtual void OnWheel(PointerEvent pointer)
    {
        bool onlySideways = _horizontal && !_vertical;
        var notches = onlySideways && pointer.Wheel.X == 0 ? new Vector2(pointer.Wheel.Y, 0) : pointer.Wheel;
        var way = -notches * Axes * _scrollSensitivity;
        // The speed at which the content glides exactly this distance.
        if (_inertia) _velocity += way * -MathF.Log(_decelerationRate);
        else Content.AnchoredPosition += way;
    }

    protected internal override void OnEnable() => _placeBeforeFrame = Content.AnchoredPosition;

    protected internal override void OnDisable()
    {
        _isDragged = false;
        StopMovement();
    }

    /// <summary>Moves before the late updates of other components, so that they see the final positions.</summary>
    protected internal override void OnUpdate()
    {
        float seconds = Engine.Current.Clock.UnscaledDelta;
        if (seconds <= 0) return;
        if (_isDragged)
        {
            var speed = (Content.AnchoredPosition - _placeBeforeFrame) / seconds;
            _velocity = _inertia ? Vector2.Lerp(_velocity, speed, Math.Min(1, seconds * 10)) : Vector2.Zero;
        }
        else Glide(seconds);
        _placeBeforeFrame = Content.AnchoredPosition;
    }

    protected internal override void OnLateUpdate()
    {
        var (place, size, viewSize) = (Content.AnchoredPosition, Content.Size, Node.Size);
        if (place == _lastPlace && size == _lastSize && viewSize == _lastViewSize) return;
        (_lastPlace, _lastSize, _lastViewSize) = (place, size, viewSize);
        Changed.Invoke(NormalizedPosition);
    }

    protected virtual Node FindContent() => Node.Children.Count > 0 ? Node.Children[0] : CreateContent();

    /// <summary>Creates content that is as wide as the view and grows downwards from the top.</summary>
    protected Node CreateContent() => new("content", Node)
    {
        AnchorMin = new Vector2(0, 1), AnchorMax = Vector2.One, Pivot = new Vector2(0.5f, 1),
    };

    Vector2 Axes => new(_horizontal ? 1 : 0, _vertical ? 1 : 0);

    void Glide(float seconds)
    {
        var excess = _movement == ScrollMovement.Unrestricted ? Vector2.Zero : GetExcess() * Axes;
        if (_velocity == Vector2.Zero && excess == Vector2.Zero) return;
        var place = Content.AnchoredPosition;
        for (int axis = 0; axis < 2; axis++)
        {
            if (excess[axis] != 0 && _movement == ScrollMovement.Elastic)
            {
                float distance = excess[axis];
                (excess[axis], _velocity[axis]) = Spring(distance, _velocity[axis], seconds);
                place[axis] += excess[axis] - distance;
                continue;
            }
            _velocity[axis] *= MathF.Pow(_decelerationRate, seconds);
            if (!_inertia || MathF.Abs(_velocity[axis]) < SlowestSpeed) _velocity[axis] = 0;
            place[axis] += _velocity[axis] * seconds;
        }
        Content.AnchoredPosition = place;
        if (_movement != ScrollMovement.Clamped) return;
        var beyond = GetExcess() * Axes;
        Content.AnchoredPosition -= beyond;
        for (int axis = 0; axis < 2; axis++)
            if (beyond[axis] != 0) _velocity[axis] = 0;
    }

    /// <summary>Returns distance and speed after some time under a spring that stops without swinging.</summary>
    (float Distance, float Speed) Spring(float distance, float speed, float seconds)
    {
        float pull = 2 / Math.Max(_elasticity, 0.001f), impulse = speed + pull * distance, fade = MathF.Exp(-pull * seconds);
        float rest = (distance + impulse * seconds) * fade;
        return MathF.Abs(rest) < 0.1f ? (0, 0) : (rest, (speed - pull * impulse * seconds) * fade);
    }

    /// <summary>Content that is dragged beyond its end follows the pointer less and less.</summary>
    Vector2 Yield(Vector2 excess)
    {
        for (int axis = 0; axis < 2; axis++)
        {
            float view = Math.Max(Node.Size[axis], 1);
            excess[axis] = (1 - 1 / (MathF.Abs(excess[axis]) * 0.55f / view + 1)) * view * MathF.Sign(excess[axis]);
        }
        return excess;
    }

    /// <summary>Returns how far the content is beyond its end. Content smaller than the view is positioned by its pivot.</summary>
    Vector2 GetExcess()
    {
        var excess = Vector2.Zero;
        for (int axis = 0; axis < 2; axis++)
        {
            var (low, high, viewLow, viewHigh) = GetEnds(axis);
            if (high - low <= viewHigh - viewLow)
            {
                float share = Content.Pivot[axis];
                excess[axis] = float.Lerp(low, high, share) - float.Lerp(viewLow, viewHigh, share);
            }
            else excess[axis] = low > viewLow ? low - viewLow : high < viewHigh ? high - viewHigh : 0;
        }
        return excess;
    }

    float GetPosition(int axis)
    {
        var (low, high, viewLow, viewHigh) = GetEnds(axis);
        float hidden = high - low - (viewHigh - viewLow);
        return hidden > 0.01f ? (viewLow - low) / hidden : axis;
    }

    void SetPosition(int axis, float value)
    {
        var (low, high, viewLow, viewHigh) = GetEnds(axis);
        float hidden = high - low - (viewHigh - viewLow);
        if (hidden <= 0.01f) return;
        var place = Content.AnchoredPosition;
        place[axis] += viewLow - value * hidden - low;
        Content.AnchoredPosition = place;
    }

    (float Low, float High, float ViewLow, float ViewHigh) GetEnds(int axis)
    {
        Rect content = Content.Rect, view = Node.Rect;
        float place = Content.LocalPosition[axis], scale = Content.Scale[axis];
        return (place + content.Min[axis] * scale, place + content.Max[axis] * scale, view.Min[axis], view.Max[axis]);
    }
}
