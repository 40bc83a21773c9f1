using core;
using model.config;
using server;
using views.dialogs;

namespace views;

/// <summary>For what needs the servers: when they cannot be reached the player is told so.</summary>
public static class ConnectionCheck
{
    extension(ServerController server)
    {
        /// <summary>Shows the no-internet window when the servers could not be reached. False then.</summary>
        /// <param name="toHide">Makes room for it.</param>
        /// <param name="toShow">Opened again afterwards.</param>
        public bool CheckInetAndShowWindow(Window toHide, Window toShow) =>
            server.CheckInternet() || ShowNoInternet(new NoInternetWindowParameter { Window = toShow }, toHide);

        /// <summary>The same, but finds out first.</summary>
        public async Task<bool> CheckInetAndShowWindowAsync(Window toHide, Window toShow) =>
            await server.CheckInternetAsync() || ShowNoInternet(new NoInternetWindowParameter { Window = toShow }, toHide);

        /// <param name="action">Run when the player tries again and the servers can be reached.</param>
        public async Task<bool> CheckInetAndShowWindow(Action action) =>
            await server.CheckInternetAsync() || ShowNoInternet(new NoInternetWindowParameter { Action = action }, Window.Empty);
    }

    static bool ShowNoInternet(NoInternetWindowParameter parameter, Window toHide)
    {
        BaseController.SystemController.ViewManager.Show<NoInternetWindowController, NoInternetWindowParameter>(Window.NoInternet, parameter, withHide: toHide);
        return false;
    }
}
