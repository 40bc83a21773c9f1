using core;
using model.config;

namespace clans;

/// <param name="OkAction">Called when the successor is set and the player has left the clan.</param>
/// <param name="FromWindow">The window that opens on closing.</param>
public sealed record ClanSelectLeadWindowParameters(Func<Task> OkAction, Window FromWindow)
{
    public static void Open(ClanSelectLeadWindowParameters? parameters, Window withHide) =>
        BaseController.SystemController.ViewManager.Show<ClanSelectLeadWindowController, ClanSelectLeadWindowParameters>(
            Window.ClanSelectLeadWindow, parameters, withHide: withHide);
}
