namespace views;

/// <summary>The window that a window leads back to, with everything that is needed to open it again.</summary>
/// <param name="Left">The closed view. It still knows whether its event or offer has ended. Null if the window was not open.</param>
sealed record WayBack(WindowArguments Window, BaseUIController? Left);
