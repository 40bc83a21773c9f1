using core;
using model.config;

namespace views.dialogs;

/// <summary>What follows the message about the missing connection: an action, the interrupted window, or nothing.</summary>
public class NoInternetWindowParameter : BaseController
{
    /// <summary>Called if the player tries again and there is a connection.</summary>
    public Action? Action { get; init; }

    /// <summary>Called first if the player tries again and there is a connection.</summary>
    public Action? OnRetry { get; init; }

    /// <summary>Opened again, unless the action was called instead.</summary>
    public Window Window { get; init; }

    /// <summary>Passed on to that window.</summary>
    public IWindowClosedCallbackReceiver? CallbackReceiver { get; init; }

    /// <summary>Whether everything behind the message is hidden.</summary>
    public bool EnableWinBackground { get; init; }

    internal virtual void ShowWindow() => SystemController.ViewManager.Show(Window, CallbackReceiver, withHide: Window.NoInternet);
}

/// <summary>Also passes the argument of the interrupted window.</summary>
public sealed class NoInternetWindowParameter<TWindow, TParam> : NoInternetWindowParameter where TWindow : BaseUIController<TParam>
{
    public TParam? WindowParams { get; init; }

    internal override void ShowWindow() =>
        SystemController.ViewManager.Show<TWindow, TParam>(Window, WindowParams, CallbackReceiver, withHide: Window.NoInternet);
}
