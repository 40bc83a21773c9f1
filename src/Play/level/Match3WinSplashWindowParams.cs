namespace level;

/// <param name="OnClose">The celebration has ended by itself.</param>
/// <param name="OnSkip">The player has tapped it away, and wants to see no more of the level.</param>
public sealed record Match3WinSplashWindowParams(Action OnClose, Action OnSkip);
