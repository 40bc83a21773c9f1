using core;
using model.config;

namespace clans;

/// <param name="FromWindow">Whether closing leads back to the clan's own page instead of the clans' window.</param>
public sealed record ClansApplicationsWindowParams(bool FromWindow)
{
    public static void Open(bool fromWindow, Window withHide) =>
        BaseController.SystemController.ViewManager.Show<ClansApplicationsWindowController, ClansApplicationsWindowParams>(
            Window.ClanApplicationsWindow, new ClansApplicationsWindowParams(fromWindow), withHide: withHide);
}
