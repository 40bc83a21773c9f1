using engine.scene;
using model.config;

namespace views;

/// <summary>A request to open a window.</summary>
/// <param name="InstantHide">Whether unwanted panels disappear without an animation.</param>
/// <param name="Parent">The window's parent; null for the usual one.</param>
/// <param name="WithHide">The window to replace.</param>
/// <param name="BlockSwitchPanel">Whether to leave the panels unchanged.</param>
/// <param name="Back">Where the window leads when the player closes it; null for the scene.</param>
sealed record WindowArguments(
    Window Type, object? Argument, IWindowClosedCallbackReceiver? ClosedCallbackReceiver, bool InstantHide,
    Node? Parent, Window WithHide, bool BlockSwitchPanel, WayBack? Back = null);
