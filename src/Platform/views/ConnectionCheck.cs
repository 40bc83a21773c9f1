using core;
using model.config;
using server;
using views.dialogs;

namespace views;

/// <summary>Checks the connection for features that need the servers, and shows a message if there is none.</summary>
public static class ConnectionCheck
{
    extension(ServerController server)
    {
        /// <summary>Shows the message about the missing connection if the servers could not be reached at the last check. Returns false then.</summary>
        /// <param name="toHide">The window that is replaced by the message.</param>
        /// <param name="toShow">The window that opens afterwards.</param>
        public bool CheckInetAndShowWindow(Window toHide, Window toShow) =>
            server.CheckInternet() || ShowNoInternet(new NoInternetWindowParameter { Window = toShow }, toHide);

        /// <summary>The same, but checks the connection first.</summary>
        public async Task<bool> CheckInetAndShowWindowAsync(Window toHide, Window toShow) =>
            await server.CheckInternetAsync() || ShowNoInternet(new NoInternetWindowParameter { Window = toShow }, toHide);

        /// <param name="action">Called if the player tries again and the servers can be reached.</param>
        public async Task<bool> CheckInetAndShowWindow(Action action) =>
            await server.CheckInternetAsync() || ShowNoInternet(new NoInternetWindowParameter { Action = action }, Window.Empty);
    }

    static bool ShowNoInternet(NoInternetWindowParameter parameter, Window toHide)
    {
        BaseController.SystemController.ViewManager.Show<NoInternetWindowController, NoInternetWindowParameter>(Window.NoInternet, parameter, withHide: toHide);
        return false;
    }
}
