namespace tutorial;

/// <summary>The bar at the bottom comes in with this button.</summary>
public sealed record HudBottomIconShown(string IconName);
