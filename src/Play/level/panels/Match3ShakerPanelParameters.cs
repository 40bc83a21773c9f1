namespace level.panels;

/// <param name="OnShakeClick">Called when the player taps the button.</param>
/// <param name="UseShakerCallback">Called when the board must be shuffled.</param>
/// <param name="OnShowEndCallback">Called when the button is visible.</param>
public sealed record Match3ShakerPanelParameters(Action OnShakeClick, Action UseShakerCallback, Action OnShowEndCallback);
