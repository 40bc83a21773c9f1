using System.Numerics;
using engine.draw;
using engine.scene;

namespace engine.input;

/// <summary>An action of the pointer with one of its buttons, from press to release.</summary>
public sealed class PointerEvent(int button = 0)
{
    /// <summary>0 is the primary button or a finger, 1 the secondary, 2 the middle one.</summary>
    public int Button { get; } = button;

    /// <summary>In screen units, like all positions here unless stated otherwise.</summary>
    public Vector2 Position { get; set; }

    public Vector2 PressPosition { get; set; }

    /// <summary>Distance since the last event.</summary>
    public Vector2 Delta { get; set; }

    public Vector2 Wheel { get; set; }

    /// <summary>1 for a simple click, 2 for a double click.</summary>
    public int ClickCount { get; set; }

    /// <summary>The camera that shows the element under the pointer, or showed the pressed one.</summary>
    public Camera? Camera { get; set; }

    /// <summary>The topmost element under the pointer.</summary>
    public Node? Hit { get; set; }

    /// <summary>The element that received the press.</summary>
    public Node? Pressed { get; set; }

    /// <summary>The element that is being dragged, or would be if the pointer moved on.</summary>
    public Node? Dragged { get; set; }

    public bool IsDragging { get; set; }

    /// <summary>Whether the drag begins with the first movement instead of after a short distance.</summary>
    public bool DragsAtOnce { get; set; }

    public Vector2 World => ToWorld(Position);
    public Vector2 WorldDelta => World - ToWorld(Position - Delta);

    Vector2 ToWorld(Vector2 screen) => Camera?.ScreenToWorld(screen) ?? screen;
}
