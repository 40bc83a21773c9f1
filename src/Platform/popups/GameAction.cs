namespace popups;

/// <summary>An action that opens a window automatically when it is its turn.</summary>
/// <param name="Args">Passed on to the action.</param>
/// <param name="BlockByLimit">Whether only a few of these may open after each change of scene.</param>
/// <param name="CanInvokeWithoutDelay">Whether it may run as soon as the last window closes.</param>
/// <param name="IsWanted">Called when it is its turn. If it returns false, the action is dropped.</param>
readonly record struct GameAction(
    Priority Priority, Action<object?> Action, object? Args, bool BlockByLimit, bool CanInvokeWithoutDelay, Func<bool>? IsWanted);
