using System.Numerics;
using engine;

namespace views;

/// <summary>The current state of the pointer, for views that check it every frame. Never blocked, unlike taps on elements.</summary>
public static class InputManager
{
    /// <summary>In screen units from the lower left corner.</summary>
    public static Vector2 mousePosition => Engine.Current.Input.Pointer;

    /// <param name="id">0 for the left button, 1 for the right, 2 for the middle one.</param>
    public static bool GetMouseButton(int id) => Engine.Current.Input.IsHeld(id);

    /// <inheritdoc cref="GetMouseButton"/>
    public static bool GetMouseButtonDown(int id) => Engine.Current.Input.WentDown(id);

    /// <inheritdoc cref="GetMouseButton"/>
    public static bool GetMouseButtonUp(int id) => Engine.Current.Input.WentUp(id);
}
