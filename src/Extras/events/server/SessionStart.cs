using core;
using model.config;
using views;

namespace events.server;

/// <summary>A button that starts a session of a competition. Further taps do nothing until the server has answered.</summary>
sealed class SessionStart : BaseController
{
    bool _isWaiting;

    /// <summary>Starts a session and replaces the window. If that fails, shows a message that leads back to the window.</summary>
    /// <param name="start">Asks the server for a session; returns false if there is none.</param>
    /// <param name="findWindow">Returns the window with the button, or null if it was closed in the meantime.</param>
    /// <param name="show">Shows the new session and hides the given window.</param>
    /// <param name="report">Reports the start to statistics. Not called for further taps.</param>
    public async Task Begin(Func<Task<bool>> start, Func<Window?> findWindow, Action<Window> show, Action? report = null)
    {
        if (_isWaiting) return;
        _isWaiting = true;
        report?.Invoke();
        // The player may be in a session on another computer, which would restart at 0 points.
        bool canContinue = await SystemController.StateConflictController.CanContinue();
        bool hasBegun = canContinue && await start();
        _isWaiting = false;
        if (!canContinue || findWindow() is not { } window) return;
        if (hasBegun) show(window);
        else ConnectionCheck.ShowNoInternet(window, window);
    }
}
