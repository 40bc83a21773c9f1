using core;
using model.config;

namespace clans;

/// <param name="OkAction">Runs when the player agrees. The window waits until it completes.</param>
/// <param name="NoAction">Runs when the player declines or closes the window.</param>
/// <param name="UserId">The member concerned.</param>
/// <param name="SwapButtonColors">Whether agreeing has the colour of a warning.</param>
/// <param name="Offline">Opened when the player agrees without a connection, and then gives up.</param>
public sealed record ClanAcceptWindowParameters(
    Func<Task> OkAction, Action NoAction, string Text, AcceptWindowAction Action, string UserId, bool SwapButtonColors = false,
    Window Offline = Window.ClanWindow)
{
    public static void Open(ClanAcceptWindowParameters parameters, Window withHide) =>
        BaseController.SystemController.ViewManager.Show<ClanAcceptWindowController, ClanAcceptWindowParameters>(
            Window.ClanAcceptWindow, parameters, withHide: withHide);
}
