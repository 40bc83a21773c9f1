using core;
using engine;
using model.config;

namespace views;

/// <summary>The way back from each window, and the end of windows whose event or offer has ended.</summary>
partial class ViewManager : IGlobalUpdatable
{
    /// <summary>The ways back of closed windows whose openers have not been notified yet.</summary>
    readonly List<WayBack> _heldWaysBack = [];

    /// <summary>The way back that the next requested window takes over.</summary>
    WayBack? _passedWayBack;

    /// <summary>
    /// Closes a window for the player, and opens the one that it leads back to. Outdated windows are skipped, so that the player reaches the last
    /// place that still makes sense, if need be the scene.
    /// </summary>
    public void Leave(Window window)
    {
        if (FindNotHiding(window) is not { } closing) return;
        if (!Follow(closing.Request.Back, window)) Hide(window);
    }

    /// <summary>
    /// Prepares the end of a window whose opener may continue with another one. The caller hides the window, and then calls the result. A window
    /// that the opener requests takes over the way back; without one, the player returns as with <see cref="Leave"/>.
    /// </summary>
    /// <param name="goOn">Notifies the opener.</param>
    public Action PassWayBack(Window window, Action goOn)
    {
        if (FindNotHiding(window) is not { Request.Back: { } back } closing) return goOn;
        // A window that comes in between, such as new cards after a reward, must not inherit the way back as well.
        closing.Request = closing.Request with { Back = null };
        _heldWaysBack.Add(back);
        return () =>
        {
            _heldWaysBack.Remove(back);
            _passedWayBack = back;
            goOn.Tell();
            Follow(TakePassedWayBack(), Window.Empty);
        };
    }

    /// <summary>Whether the window is open, waits for its turn, or comes back when another one closes.</summary>
    public bool IsVisited(Window window) =>
        _openWindows.Exists(open => LeadsTo(open.Request, window)) || _windowsQueue.Values.Any(waiting => LeadsTo(waiting, window))
        || _heldWaysBack.Exists(held => LeadsTo(held.Window, window));

    /// <summary>Closes outdated windows.</summary>
    void IGlobalUpdatable.GlobalUpdate()
    {
        for (int i = _openWindows.Count - 1; i >= 0 && i < _openWindows.Count; i--)
            if (_openWindows[i].View is { Exists: true, HideInProcess: false, IsOutdated: true }) Leave(_openWindows[i].Type);
    }

    static bool LeadsTo(WindowArguments request, Window window)
    {
        for (var passed = request; passed != null; passed = passed.Back?.Window)
            if (passed.Type == window) return true;
        return false;
    }

    /// <returns>False if there is no window to return to.</returns>
    bool Follow(WayBack? back, Window withHide)
    {
        while (back is { Left.IsOutdated: true }) back = back.Window.Back;
        if (back == null || IsShowing(back.Window.Type) || FindWindow(back.Window.Type) == null) return false;
        Request(back.Window with { WithHide = withHide, InstantHide = !IsActive }, forceOpen: false, withHideCurrent: false);
        return true;
    }

    WayBack? TakePassedWayBack()
    {
        var back = _passedWayBack;
        _passedWayBack = null;
        return back;
    }

    /// <summary>Without a way back of its own, a window keeps that of the window which it replaces.</summary>
    WindowArguments AddWayBack(WindowArguments request, Window leadsTo, bool withHideCurrent)
    {
        var back = leadsTo != Window.Empty ? CreateWayBack(leadsTo)
            : TakePassedWayBack() ?? FindRequest(withHideCurrent ? GetCurrentWindow() : request.WithHide)?.Back;
        // A window that is opened again does not lead to itself.
        while (back?.Window.Type == request.Type) back = back.Window.Back;
        return request with { Back = back };
    }

    WayBack CreateWayBack(Window window) => _openWindows.Find(open => open.Type == window) is { } open
        ? new WayBack(open.Request, open.View)
        : new WayBack(new WindowArguments(window, null, null, InstantHide: false, Parent: null, WithHide: Window.Empty, BlockSwitchPanel: false), Left: null);

    WindowArguments? FindRequest(Window window) =>
        _openWindows.Find(open => open.Type == window)?.Request ?? _windowsQueue.GetValueOrDefault(window);
}
