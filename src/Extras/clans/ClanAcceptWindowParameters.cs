using core;
using model.config;

namespace clans;

/// <param name="OkAction">Done when the player agrees. The window waits for its end.</param>
/// <param name="NoAction">Done when he does not, or closes the window.</param>
/// <param name="UserId">Whom it is about.</param>
/// <param name="SwapButtonColors">Agreeing is the bad choice.</param>
/// <param name="Offline">Opened when the player agrees without a connection and gives up.</param>
public sealed record ClanAcceptWindowParameters(
    Func<Task> OkAction, Action NoAction, string Text, AcceptWindowAction Action, string UserId, bool SwapButtonColors = false,
    Window Offline = Window.ClanWindow)
{
    public static void Open(ClanAcceptWindowParameters parameters, Window withHide) =>
        BaseController.SystemController.ViewManager.Show<ClanAcceptWindowController, ClanAcceptWindowParameters>(
            Window.ClanAcceptWindow, parameters, withHide: withHide);
}
