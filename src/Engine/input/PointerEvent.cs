using System.Numerics;
using engine.draw;
using engine.scene;

namespace engine.input;

/// <summary>What the pointer does with one of its buttons, from a press to its release.</summary>
public sealed class PointerEvent(int button = 0)
{
    /// <summary>0 is the primary button or a finger, 1 the secondary, 2 the middle one.</summary>
    public int Button { get; } = button;

    /// <summary>In screen units, as all places here unless they say otherwise.</summary>
    public Vector2 Position { get; set; }

    public Vector2 PressPosition { get; set; }

    /// <summary>Way since the last event.</summary>
    public Vector2 Delta { get; set; }

    public Vector2 Wheel { get; set; }

    /// <summary>1 for a simple click, 2 for a double click.</summary>
    public int ClickCount { get; set; }

    /// <summary>The camera that shows what is under the pointer, or that showed what was pressed.</summary>
    public Camera? Camera { get; set; }

    /// <summary>The topmost element under the pointer.</summary>
    public Node? Hit { get; set; }

    /// <summary>The element that took the press.</summary>
    public Node? Pressed { get; set; }

    /// <summary>The element that is dragged, or would be if the pointer moved on.</summary>
    public Node? Dragged { get; set; }

    public bool IsDragging { get; set; }

    /// <summary>The drag begins with the first movement instead of after a short way.</summary>
    public bool DragsAtOnce { get; set; }

    public Vector2 World => ToWorld(Position);
    public Vector2 WorldDelta => World - ToWorld(Position - Delta);

    Vector2 ToWorld(Vector2 screen) => Camera?.ScreenToWorld(screen) ?? screen;
}
