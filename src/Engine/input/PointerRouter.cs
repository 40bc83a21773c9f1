using System.Numerics;
using engine.draw;
using engine.scene;

namespace engine.input;

/// <summary>
/// Passes pointer events to the elements of the scene. It runs at the start of a frame, before any component is updated, when <see cref="Devices"/>
/// already has the new state: at a click, the button is no longer held.
/// </summary>
public sealed class PointerRouter
{
    const int RestingInterval = 6;

    readonly Devices _devices;
    readonly Clock _clock;
    readonly HitTest _hitTest;
    readonly PressTracker[] _buttons;
    readonly PointerEvent _hover = new();
    List<Node> _hovered = [], _left = [];
    Node? _selected;

    internal PointerRouter(Devices devices, Clock clock, Renderer renderer, Node root)
    {
        _devices = devices;
        _clock = clock;
        _hitTest = new HitTest(renderer, root);
        _buttons = [new PressTracker(0, this, clock), new PressTracker(1, this, clock), new PressTracker(2, this, clock)];
    }

    /// <summary>Whether only elements marked with <see cref="IUnblocked"/> receive pointer events and keys.</summary>
    public bool IsBlocked { get; set; }

    /// <summary>The element that the last press selected; null if that press hit nothing selectable.</summary>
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

    /// <summary>Whether an element receives events. An empty place always does: a press there clears the selection.</summary>
    public bool CanReach(Node? node, bool withDrag = false)
    {
        if (!IsBlocked || node == null) return true;
        return Handlers.FindAbove<IUnblocked>(node) is { } marked && (!withDrag || Handlers.On<IUnblocked>(marked)!.AllowDrag);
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
                    _buttons[happened.Button].Press(_hover.Hit, _hover.Camera);
                    break;
                case InputKind.Up:
                    MoveTo(position = happened.Position);
                    _buttons[happened.Button].Release(_hover.Hit);
                    break;
                case InputKind.Wheel:
                    MoveTo(position);
                    Turn(happened.Wheel);
                    break;
                default: Type(happened); break;
            }
        }
        // Elements may move away under a resting pointer, but a few frames of delay go unnoticed.
        if (_devices.Events.Count > 0 || _clock.Frame % RestingInterval == 0) MoveTo(position);
        else MoveButtons();
    }

    void MoveTo(Vector2 position)
    {
        var hits = _hitTest.Find(position);
        _hover.Delta = position - _hover.Position;
        _hover.Position = position;
        _hover.Hit = hits.Count > 0 ? hits[0].Node : null;
        _hover.Camera = hits.Count > 0 ? hits[0].Camera : null;
        Hover(CanReach(_hover.Hit) ? _hover.Hit : null);
        MoveButtons();
    }

    void MoveButtons()
    {
        foreach (var button in _buttons) button.MoveTo(_hover.Position, _hover.Hit);
    }

    /// <summary>All parents of the element under the pointer count as hovered, too.</summary>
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
}
