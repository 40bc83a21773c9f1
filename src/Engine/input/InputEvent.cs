using System.Numerics;

namespace engine.input;

public enum InputKind { Move, Down, Up, Wheel, KeyDown, KeyUp, Text }

/// <summary>Keys with a function in the game; letters arrive as text.</summary>
public enum Key
{
    None, Enter, Escape, Backspace, Delete, Tab, Space, Left, Right, Up, Down, Home, End, PageUp, PageDown,
    Control, Shift, Alt, A, C, V, W, X, Z, Grave, F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
}

/// <summary>A single action of the pointer or the keyboard.</summary>
/// <param name="Position">Where the pointer was, in units of the game's picture, from its lower left corner.</param>
/// <param name="Button">For presses and releases: 0 is the primary button or a finger, 1 the secondary, 2 the middle.</param>
/// <param name="Wheel">Notches turned; away from the player and to the right are positive.</param>
public readonly record struct InputEvent(
    InputKind Kind, Vector2 Position = default, int Button = 0, Vector2 Wheel = default, Key Key = Key.None, string Text = "");
