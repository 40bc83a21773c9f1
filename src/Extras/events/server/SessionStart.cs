using model.config;
using views;

namespace events.server;

/// <summary>A button that begins a session of a competition. While the servers have yet to answer, another tap does nothing.</summary>
sealed class SessionStart
{
    bool _isWaiting;

    /// <summary>What has begun replaces the window. If nothing has, the player is told so and comes back to it.</summary>
    /// <param name="start">Asks the servers for a session; false when there is none.</param>
    /// <param name="findWindow">The window with the button; null when it has been closed in the meantime.</param>
    /// <param name="show">Shows what has begun in place of the given window.</param>
    public async Task Begin(Func<Task<bool>> start, Func<Window?> findWindow, Action<Window> show)
    {
        if (_isWaiting) return;
        _isWaiting = true;
        bool hasBegun = await start();
        _isWaiting = false;
        if (findWindow() is not { } window) return;
        if (hasBegun) show(window);
        else ConnectionCheck.ShowNoInternet(window, window);
    }
}
