namespace level.panels;

/// <param name="OnShakeClick">The player has tapped the button.</param>
/// <param name="UseShakerCallback">The board is to be shaken now.</param>
/// <param name="OnShowEndCallback">The button can be seen.</param>
public sealed record Match3ShakerPanelParameters(Action OnShakeClick, Action UseShakerCallback, Action OnShowEndCallback);
