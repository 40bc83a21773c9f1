using core;
using model.config;

namespace views;

/// <summary>The way back from each window, and the end of windows whose event or offer has ended.</summary>
partial class ViewManager : IGlobalUpdatable
{
    /// <summary>The way back of a closed window whose opener has not continued yet. The next window takes it over.</summary>
    WayBack? _pendingWayBack;

    /// <summary>
    /// Closes a window for the player, and opens the one that it leads back to. If its opener opens another one, that one comes first and leads back
    /// in its place. Outdated windows are skipped, so that the player reaches the last place that still makes sense, if need be the scene.
    /// </summary>
    public void Leave(Window window)
    {
        if (FindNotHiding(window) == null) return;
        LeaveToOpener(window);
        Return();
    }

    /// <summary>Closes a window whose opener continues later, for example after new cards. Call <see cref="Return"/> then.</summary>
    public void LeaveToOpener(Window window)
    {
        if (FindNotHiding(window) is not { } closing) return;
        _pendingWayBack = closing.Request.Back;
        Hide(window);
    }

    /// <summary>Opens the window that the last closed one leads back to, unless another window or a level has come first.</summary>
    public void Return()
    {
        var back = _pendingWayBack;
        _pendingWayBack = null;
        while (back is { Left.IsOutdated: true }) back = back.Window.Back;
        if (back == null || IsShowing(back.Window.Type) || FindWindow(back.Window.Type) == null) return;
        Request(back.Window with { WithHide = Window.Empty, InstantHide = !IsActive }, forceOpen: false, withHideCurrent: false);
    }

    /// <summary>Whether the window is open, waits for its turn, or comes back when another one closes.</summary>
    public bool IsVisited(Window window) =>
        _openWindows.Exists(open => LeadsTo(open.Request, window)) || _windowsQueue.Values.Any(waiting => LeadsTo(waiting, window))
        || LeadsTo(_pendingWayBack?.Window, window);

    /// <summary>Closes outdated windows.</summary>
    void IGlobalUpdatable.GlobalUpdate()
    {
        for (int i = _openWindows.Count - 1; i >= 0 && i < _openWindows.Count; i--)
            if (_openWindows[i].View is { Exists: true, HideInProcess: false, IsOutdated: true }) Leave(_openWindows[i].Type);
    }

    static bool LeadsTo(WindowArguments? request, Window window)
    {
        for (var passed = request; passed != null; passed = passed.Back?.Window)
            if (passed.Type == window) return true;
        return false;
    }

    /// <summary>Without a way back of its own, a window keeps that of the window which it replaces.</summary>
    WindowArguments AddWayBack(WindowArguments request, Window leadsTo, bool withHideCurrent)
    {
        var back = leadsTo != Window.Empty ? CreateWayBack(leadsTo)
            : _pendingWayBack ?? FindRequest(withHideCurrent ? GetCurrentWindow() : request.WithHide)?.Back;
        // A window that is opened again does not lead to itself.
        while (back?.Window.Type == request.Type) back = back.Window.Back;
        return request with { Back = back };
    }

    WayBack CreateWayBack(Window window) => _openWindows.Find(open => open.Type == window) is { } open
        ? new WayBack(open.Request, open.View)
        : new WayBack(new WindowArguments(
            window, null, null, InstantHide: false, Parent: null, WithHide: Window.Empty, BlockSwitchPanel: false, _pendingWayBack), Left: null);

    WindowArguments? FindRequest(Window window) =>
        _openWindows.Find(open => open.Type == window)?.Request ?? _windowsQueue.GetValueOrDefault(window);
}
