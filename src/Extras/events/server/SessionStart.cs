using core;
using model.config;
using views;

namespace events.server;

/// <summary>A button that begins a session of a competition. While the servers have yet to answer, another tap does nothing.</summary>
sealed class SessionStart
{
    bool _isWaiting;

    /// <summary>What has begun takes the window's place. Without a connection the player is told so, and comes back to the window.</summary>
    /// <param name="findWindow">The window with the button; null when it has been closed meanwhile.</param>
    /// <inheritdoc cref="ISessionEventController.StartSession"/>
    public async Task Begin(ISessionEventController contest, Func<Window?> findWindow, bool beforeLevel = false)
    {
        _isWaiting = true;
        bool hasBegun = await contest.StartSession(beforeLevel);
        _isWaiting = false;
        if (findWindow() is not { } window) return;
        if (hasBegun) contest.ShowBeginning(window);
        else BaseController.SystemController.ServerController.CheckInetAndShowWindow(window, window);
    }

    /// <summary>Whether a tap counts.</summary>
    public bool IsReady => !_isWaiting;
}
