using core;
using model.config;
using model.user;

namespace clans;

/// <param name="Data">The form that needs the emblem.</param>
/// <param name="FromWindow">Opens again afterwards, and reads the form.</param>
public sealed record ClanEmblemWindowParameters(CreateClanTabData Data, Window FromWindow)
{
    public static void Open(ClanEmblemWindowParameters parameters, Window withHide) =>
        BaseController.SystemController.ViewManager.Show<ClanEmblemWindowController, ClanEmblemWindowParameters>(
            Window.ClanEmblemWindow, parameters, withHide: withHide);
}
