using System.Numerics;
using engine;

namespace views;

/// <summary>
/// Where the pointer is and what was pressed in this frame, for views that look every frame. Unlike taps on elements it is
/// never blocked.
/// </summary>
public static class InputManager
{
    /// <summary>In screen units from the lower left corner.</summary>
    public static Vector2 mousePosition => Engine.Current.Input.Pointer;

    /// <param name="id">0 for the left button, 1 for the right one, 2 for the middle one.</param>
    public static bool GetMouseButton(int id) => Engine.Current.Input.IsHeld(id);

    /// <inheritdoc cref="GetMouseButton"/>
    public static bool GetMouseButtonDown(int id) => Engine.Current.Input.WentDown(id);

    /// <inheritdoc cref="GetMouseButton"/>
    public static bool GetMouseButtonUp(int id) => Engine.Current.Input.WentUp(id);
}
