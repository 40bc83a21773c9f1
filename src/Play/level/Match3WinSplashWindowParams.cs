namespace level;

/// <param name="OnClose">Called when the celebration ends by itself.</param>
/// <param name="OnSkip">Called when the player taps to skip the rest of the level.</param>
public sealed record Match3WinSplashWindowParams(Action OnClose, Action OnSkip);
