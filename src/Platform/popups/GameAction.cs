namespace popups;

/// <summary>Something that opens a window by itself, and waits for its turn.</summary>
/// <param name="Args">Given to the action.</param>
/// <param name="BlockByLimit">One of those of which few come after each change of scene.</param>
/// <param name="CanInvokeWithoutDelay">May follow the last window at once.</param>
/// <param name="IsWanted">Asked when the turn has come: a window that nobody needs any more goes without having opened.</param>
readonly record struct GameAction(
    Priority Priority, Action<object?> Action, object? Args, bool BlockByLimit, bool CanInvokeWithoutDelay, Func<bool>? IsWanted);
