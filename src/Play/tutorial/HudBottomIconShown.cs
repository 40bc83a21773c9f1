namespace tutorial;

/// <summary>Sent when the bottom bar appears with this button.</summary>
public sealed record HudBottomIconShown(string IconName);
