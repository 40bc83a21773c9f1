using engine.scene;
using model.config;

namespace views;

/// <summary>A request for a window.</summary>
/// <param name="InstantHide">Panels that the window does not want beside it go without their animation.</param>
/// <param name="Parent">Where the window is placed; null for the usual place.</param>
/// <param name="WithHide">The window that it takes the place of.</param>
/// <param name="BlockSwitchPanel">The panels stay as they are.</param>
sealed record WindowArguments(
    Window Type, object? Argument, IWindowClosedCallbackReceiver? ClosedCallbackReceiver, bool InstantHide,
    Node? Parent, Window WithHide, bool BlockSwitchPanel);
