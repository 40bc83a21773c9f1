using System.Numerics;
using engine.draw;
using engine.scene;

namespace engine.input;

/// <summary>
/// Tells the elements of the scene what the pointer does to them. It runs at the start of a frame, before any component is
/// updated, when <see cref="Devices"/> already knows the frame's state: a click comes when the button is no longer held.
/// </summary>
public sealed class PointerRouter
{
    const float DragDistance = 10;
    const double DoubleClickSeconds = 0.3;
    const int RestingInterval = 6;

    readonly Devices _devices;
    readonly Clock _clock;
    readonly HitTest _hitTest;
    readonly PointerEvent[] _buttons = [new(), new(1), new(2)];
    readonly PointerEvent _hover = new();
    readonly double[] _lastClicks = new double[3];
    readonly Node?[] _clickables = new Node?[3];
    List<Node> _hovered = [], _left = [];
    Node? _selected;

    internal PointerRouter(Devices devices, Clock clock, Renderer renderer, Node root)
    {
        _devices = devices;
        _clock = clock;
        _hitTest = new HitTest(renderer, root);
    }

    /// <summary>Only elements marked with <see cref="IUnblocked"/> hear of the pointer and the keys.</summary>
    public bool IsBlocked { get; set; }

    /// <summary>The element that the last press selected; null when it hit none that can be selected.</summary>
    public Node? Selected
    {
        get => _selected is { Exists: true, Active: true } ? _selected : null;
        set
        {
            if (_selected == value) return;
            var old = _selected;
            _selected = value;
            if (old != null) Handlers.Tell<ISelectHandler>(old, static handler => handler.OnDeselect());
            if (value != null && _selected == value) Handlers.Tell<ISelectHandler>(value, static handler => handler.OnSelect());
        }
    }

    /// <summary>The topmost element under the pointer that takes taps.</summary>
    public Node? Hovered => _hover.Hit;

    /// <summary>The elements that take taps at a point of the screen, the topmost first.</summary>
    public List<Node> FindAll(Vector2 screen)
    {
        var found = new List<Node>();
        foreach (var hit in _hitTest.Find(screen)) found.Add(hit.Node);
        return found;
    }

    internal void Step()
    {
        var position = _hover.Position;
        foreach (var happened in _devices.Events)
        {
            switch (happened.Kind)
            {
                case InputKind.Move: position = happened.Position; break;
                case InputKind.Down:
                    MoveTo(position = happened.Position);
                    Press(_buttons[happened.Button]);
                    break;
                case InputKind.Up:
                    MoveTo(position = happened.Position);
                    Release(_buttons[happened.Button]);
                    break;
                case InputKind.Wheel:
                    MoveTo(position);
                    Turn(happened.Wheel);
                    break;
                default: Type(happened); break;
            }
        }
        // Things may move away under a pointer that rests, but nobody notices a few frames.
        if (_devices.Events.Count > 0 || _clock.Frame % RestingInterval == 0) MoveTo(position);
        else DragAll();
    }

    void MoveTo(Vector2 position)
    {
        var hits = _hitTest.Find(position);
        _hover.Delta = position - _hover.Position;
        _hover.Position = position;
        _hover.Hit = hits.Count > 0 ? hits[0].Node : null;
        _hover.Camera = hits.Count > 0 ? hits[0].Camera : null;
        Hover(CanReach(_hover.Hit) ? _hover.Hit : null);
        DragAll();
    }

    void DragAll()
    {
        foreach (var pointer in _buttons) Drag(pointer);
    }

    /// <summary>Whoever lies on the way up from the element under the pointer counts as hovered.</summary>
    void Hover(Node? hit)
    {
        (_hovered, _left) = (_left, _hovered);
        _hovered.Clear();
        for (var node = hit; node != null; node = node.Parent)
            if (node.HearsPointer) _hovered.Add(node);
        foreach (var node in _left)
            if (!_hovered.Contains(node)) Handlers.Tell<IPointerHover>(node, _hover, static (handler, e) => handler.OnPointerExit(e));
        for (int i = _hovered.Count - 1; i >= 0; i--)
            if (!_left.Contains(_hovered[i])) Handlers.Tell<IPointerHover>(_hovered[i], _hover, static (handler, e) => handler.OnPointerEnter(e));
    }

    void Press(PointerEvent pointer)
    {
        var hit = _hover.Hit;
        Follow(pointer);
        pointer.Delta = Vector2.Zero;
        pointer.PressPosition = pointer.Position;
        pointer.Camera = _hover.Camera;
        pointer.Pressed = pointer.Dragged = null;
        pointer.IsDragging = pointer.DragsAtOnce = false;
        if (!CanReach(hit)) return;

        var selectable = Handlers.FindAbove<ISelectHandler>(hit);
        Selected = selectable != null && Handlers.On<ISelectHandler>(selectable)!.CanBeSelected ? selectable : null;

        int index = pointer.Button;
        var clickable = Handlers.FindAbove<IPointerClick>(hit);
        bool isRepeated = clickable == _clickables[index] && _clock.SinceLaunch - _lastClicks[index] < DoubleClickSeconds;
        pointer.ClickCount = isRepeated ? pointer.ClickCount + 1 : 1;
        _clickables[index] = clickable;
        _lastClicks[index] = _clock.SinceLaunch;

        pointer.Pressed = Handlers.FindAbove<IPointerDown>(hit) ?? Handlers.FindAbove<IPointerUp>(hit) ?? clickable;
        if (CanReach(hit, withDrag: true)) pointer.Dragged = Handlers.FindAbove<IDragHandler>(hit);
        Handlers.Tell<IPointerDown>(pointer.Pressed, pointer, static (handler, e) => handler.OnPointerDown(e));
        Handlers.Tell<IDragHandler>(pointer.Dragged, pointer, static (handler, e) => handler.OnDragExpected(e));
    }

    void Drag(PointerEvent pointer)
    {
        if (pointer.Pressed == null && pointer.Dragged == null) return;
        Follow(pointer);
        if (!CanReach(pointer.Pressed ?? pointer.Dragged))
        {
            End(pointer);
            return;
        }
        if (pointer.Dragged == null || pointer.Delta == Vector2.Zero) return;
        if (!pointer.IsDragging)
        {
            float way = Vector2.Distance(pointer.Position, pointer.PressPosition);
            if (way < DragDistance && !pointer.DragsAtOnce) return;
            pointer.IsDragging = true;
            // What is dragged takes the press away from a button on it.
            if (pointer.Dragged != pointer.Pressed) Lift(pointer);
            Handlers.Tell<IDragHandler>(pointer.Dragged, pointer, static (handler, e) => handler.OnBeginDrag(e));
        }
        Handlers.Tell<IDragHandler>(pointer.Dragged, pointer, static (handler, e) => handler.OnDrag(e));
    }

    void Release(PointerEvent pointer)
    {
        Follow(pointer);
        var hit = CanReach(_hover.Hit) ? _hover.Hit : null;
        bool isClick = pointer.Pressed != null;
        Lift(pointer);
        var clickable = Handlers.FindAbove<IPointerClick>(hit);
        if (isClick && clickable == _clickables[pointer.Button])
            Handlers.Tell<IPointerClick>(clickable, pointer, static (handler, e) => handler.OnPointerClick(e));
        if (pointer.IsDragging)
            Handlers.Tell<IDropHandler>(Handlers.FindAbove<IDropHandler>(hit), pointer, static (handler, e) => handler.OnDrop(e));
        End(pointer);
    }

    /// <summary>Ends the press, without a click.</summary>
    static void Lift(PointerEvent pointer)
    {
        var pressed = pointer.Pressed;
        pointer.Pressed = null;
        Handlers.Tell<IPointerUp>(pressed, pointer, static (handler, e) => handler.OnPointerUp(e));
    }

    static void End(PointerEvent pointer)
    {
        Lift(pointer);
        var dragged = pointer.Dragged;
        bool wasDragging = pointer.IsDragging;
        pointer.Dragged = null;
        pointer.IsDragging = false;
        if (wasDragging) Handlers.Tell<IDragHandler>(dragged, pointer, static (handler, e) => handler.OnEndDrag(e));
    }

    void Turn(Vector2 wheel)
    {
        if (IsBlocked) return;
        _hover.Wheel = wheel;
        Handlers.Tell<IWheelHandler>(Handlers.FindAbove<IWheelHandler>(_hover.Hit), _hover, static (handler, e) => handler.OnWheel(e));
    }

    void Type(InputEvent typed)
    {
        if (CanReach(Selected)) Handlers.Tell<ISelectHandler>(Selected, handler => handler.OnKey(typed));
    }

    void Follow(PointerEvent pointer)
    {
        pointer.Delta = _hover.Position - pointer.Position;
        pointer.Position = _hover.Position;
        pointer.Hit = _hover.Hit;
    }

    /// <summary>An empty place can always be reached: a press there clears the selection.</summary>
    bool CanReach(Node? node, bool withDrag = false)
    {
        if (!IsBlocked || node == null) return true;
        return Handlers.FindAbove<IUnblocked>(node) is { } marked && (!withDrag || Handlers.On<IUnblocked>(marked)!.AllowDrag);
    }
}
