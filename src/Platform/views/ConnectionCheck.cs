using core;
using model.config;
using server;
using views.dialogs;

namespace views;

/// <summary>Checks the connection for features that need the servers, and shows a message if there is none.</summary>
public static class ConnectionCheck
{
    /// <summary>Shows the message about the missing connection. Returns false, like a failed check.</summary>
    /// <param name="toHide">The window that is replaced by the message.</param>
    /// <param name="toShow">The window that opens afterwards.</param>
    public static bool ShowNoInternet(Window toHide, Window toShow, NoInternetWindowParameter? parameter = null)
    {
        BaseController.SystemController.ViewManager.Show<NoInternetWindowController, NoInternetWindowParameter>(
            Window.NoInternet, parameter ?? new NoInternetWindowParameter(), withHide: toHide, leadsTo: toShow);
        return false;
    }

    /// <inheritdoc cref="ShowNoInternet(Window, Window, NoInternetWindowParameter)"/>
    /// <param name="action">Called if the player tries again and the servers can be reached.</param>
    public static bool ShowNoInternet(Action action, Window toHide) =>
        ShowNoInternet(toHide, Window.Empty, new NoInternetWindowParameter { Action = action });

    extension(ServerController server)
    {
        /// <summary>
        /// Shows the message about the missing connection if the servers could not be reached at the last check. Returns false then.
        /// </summary>
        /// <param name="toHide">The window that is replaced by the message.</param>
        /// <param name="toShow">The window that opens afterwards.</param>
        public bool CheckInetAndShowWindow(Window toHide, Window toShow) => server.CheckInternet() || ShowNoInternet(toHide, toShow);

        /// <summary>The same, but checks the connection first.</summary>
        public async Task<bool> CheckInetAndShowWindowAsync(Window toHide, Window toShow) =>
            await server.CheckInternetAsync() || ShowNoInternet(toHide, toShow);

        /// <summary>The same for an action that does not need the window. If the player closes the message, the action is dropped.</summary>
        /// <param name="action">Called if the player tries again and the servers can be reached.</param>
        /// <param name="toHide">The window that is replaced by the message.</param>
        public async Task<bool> CheckInetAndShowWindow(Action action, Window toHide = Window.Empty) =>
            await server.CheckInternetAsync() || ShowNoInternet(action, toHide);
    }
}
