using core;
using model.config;

namespace views.dialogs;

/// <summary>What comes after the no-internet window: an action that can now work, the window that was interrupted, or nothing.</summary>
public class NoInternetWindowParameter : BaseController
{
    /// <summary>Run when the player tries again and the game is online.</summary>
    public Action? Action { get; init; }

    /// <summary>Run first when the player tries again and the game is online.</summary>
    public Action? OnRetry { get; init; }

    /// <summary>Opened again, unless there is an action and it was run.</summary>
    public Window Window { get; init; }

    /// <summary>Passed on to that window.</summary>
    public IWindowClosedCallbackReceiver? CallbackReceiver { get; init; }

    /// <summary>Nothing of what lies behind is seen.</summary>
    public bool EnableWinBackground { get; init; }

    internal virtual void ShowWindow() => SystemController.ViewManager.Show(Window, CallbackReceiver, withHide: Window.NoInternet);
}

/// <summary>The interrupted window had an argument.</summary>
public sealed class NoInternetWindowParameter<TWindow, TParam> : NoInternetWindowParameter where TWindow : BaseUIController<TParam>
{
    public TParam? WindowParams { get; init; }

    internal override void ShowWindow() =>
        SystemController.ViewManager.Show<TWindow, TParam>(Window, WindowParams, CallbackReceiver, withHide: Window.NoInternet);
}
