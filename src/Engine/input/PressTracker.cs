/*
 * Turns the moves, presses and releases of one button into handler calls, all sharing a single
 * PointerEvent. PointerRouter calls MoveTo before Press or Release, so the event's position is
 * already current there. A press picks its targets once; later movement may start a drag, and a
 * release or blocked input finishes both through End.
 */
using System.Numerics;
using engine.draw;
using engine.scene;

namespace engine.input;

/// <summary>Handles one button of the pointer: its presses, clicks and drags.</summary>
sealed class PressTracker(int button, PointerRouter router, Clock clock)
{
    const float DragDistance = 10;
    const double DoubleClickSeconds = 0.3;

    readonly PointerEvent _event = new(button);
    Node? _clickable;
    double _lastClick;

    public void Press(Node? hit, Camera? camera)
    {
        _event.Delta = Vector2.Zero;
        _event.PressPosition = _event.Position;
        _event.Camera = camera;
        _event.Pressed = _event.Dragged = null;
        _event.IsDragging = _event.DragsAtOnce = false;
        if (!router.CanReach(hit)) return;

        var selectable = Handlers.FindAbove<ISelectHandler>(hit);
        router.Selected = selectable != null && Handlers.On<ISelectHandler>(selectable)!.CanBeSelected ? selectable : null;
        CountClick(Handlers.FindAbove<IPointerClick>(hit));

        // An element that only handles clicks must fill Pressed too, because Release counts a
        // click only while Pressed is set.
        _event.Pressed = Handlers.FindAbove<IPointerDown>(hit) ?? Handlers.FindAbove<IPointerUp>(hit) ?? _clickable;
        if (router.CanReach(hit, withDrag: true)) _event.Dragged = Handlers.FindAbove<IDragHandler>(hit);
        Handlers.Tell<IPointerDown>(_event.Pressed, _event, static (handler, e) => handler.OnPointerDown(e));
        Handlers.Tell<IDragHandler>(_event.Dragged, _event, static (handler, e) => handler.OnDragExpected(e));
    }

    public void MoveTo(Vector2 position, Node? hit)
    {
        _event.Delta = position - _event.Position;
        _event.Position = position;
        _event.Hit = hit;
        if (_event.Pressed == null && _event.Dragged == null) return;
        // If input becomes blocked during a press, the press and its drag end here without a
        // click.
        if (router.CanReach(_event.Pressed ?? _event.Dragged)) Drag();
        else End();
    }

    public void Release(Node? hit)
    {
        if (!router.CanReach(hit)) hit = null;
        // Read before Lift clears it. Null means that the press was blocked, found no handler or
        // gave way to a drag.
        bool isClick = _event.Pressed != null;
        Lift();
        if (isClick && Handlers.FindAbove<IPointerClick>(hit) == _clickable)
            Handlers.Tell<IPointerClick>(_clickable, _event, static (handler, e) => handler.OnPointerClick(e));
        End();
    }

    void CountClick(Node? clickable)
    {
        // Measured from press to press on the same element: presses at 1.0, 1.2 and 1.4 s count 1,
        // 2, 3, and one at 1.8 s starts again at 1.
        bool isRepeated = clickable == _clickable && clock.SinceLaunch - _lastClick < DoubleClickSeconds;
        _event.ClickCount = isRepeated ? _event.ClickCount + 1 : 1;
        _clickable = clickable;
        _lastClick = clock.SinceLaunch;
    }

    void Drag()
    {
        if (_event.Dragged == null || _event.Delta == Vector2.Zero) return;
        if (!_event.IsDragging)
        {
            // Straight distance from the press, so trembling does not add up: 6 across and 8 up
            // make 10, which starts the drag.
            float way = Vector2.Distance(_event.Position, _event.PressPosition);
            if (way < DragDistance && !_event.DragsAtOnce) return;
            _event.IsDragging = true;
            // Dragging a parent cancels the press of a button on it.
            if (_event.Dragged != _event.Pressed) Lift();
            Handlers.Tell<IDragHandler>(_event.Dragged, _event, static (handler, e) => handler.OnBeginDrag(e));
        }
        Handlers.Tell<IDragHandler>(_event.Dragged, _event, static (handler, e) => handler.OnDrag(e));
    }

    /// <summary>Ends the press, without a click.</summary>
    void Lift()
    {
        var pressed = _event.Pressed;
        // Cleared before the call, so that End after a release does not report the same press
        // again.
        _event.Pressed = null;
        Handlers.Tell<IPointerUp>(pressed, _event, static (handler, e) => handler.OnPointerUp(e));
    }

    void End()
    {
        Lift();
        // Kept in locals because the event is reset before OnEndDrag, which no longer finds the
        // element in Dragged.
        var dragged = _event.Dragged;
        bool wasDragging = _event.IsDragging;
        _event.Dragged = null;
        _event.IsDragging = false;
        if (wasDragging) Handlers.Tell<IDragHandler>(dragged, _event, static (handler, e) => handler.OnEndDrag(e));
    }
}
