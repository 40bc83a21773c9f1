using core;
using model.config;

namespace clans;

/// <param name="OkAction">
/// Called when the player has chosen a successor. Receives a function that hands the clan over and leaves it, which returns false if that fails.
/// </param>
public sealed record ClanSelectLeadWindowParameters(Func<Func<Task<bool>>, Task> OkAction)
{
    public static void Open(ClanSelectLeadWindowParameters? parameters, Window withHide) =>
        BaseController.SystemController.ViewManager.Show<ClanSelectLeadWindowController, ClanSelectLeadWindowParameters>(
            Window.ClanSelectLeadWindow, parameters, withHide: withHide);
}
