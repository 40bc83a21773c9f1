using core;
using model.config;

namespace clans;

/// <param name="OkAction">Done when the clan is handed over and the player has left it.</param>
/// <param name="FromWindow">Where closing leads.</param>
public sealed record ClanSelectLeadWindowParameters(Func<Task> OkAction, Window FromWindow)
{
    public static void Open(ClanSelectLeadWindowParameters? parameters, Window withHide) =>
        BaseController.SystemController.ViewManager.Show<ClanSelectLeadWindowController, ClanSelectLeadWindowParameters>(
            Window.ClanSelectLeadWindow, parameters, withHide: withHide);
}
