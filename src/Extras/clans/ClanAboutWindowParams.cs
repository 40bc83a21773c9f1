using core;
using model.config;

namespace clans;

/// <param name="ClanModel">The clan, as known to the caller.</param>
/// <param name="ClanTab"><see cref="ClanWindowTabs.MyClanTab"/> for the player's own, <see cref="ClanWindowTabs.FindClanTab"/> for any other.</param>
/// <param name="FromWindow">Whether closing leads back to <paramref name="Window"/> instead of the clans' window.</param>
/// <param name="HideEnterButton">Whether the player cannot join from here.</param>
public sealed record ClanAboutWindowParams(
    ClanModel ClanModel, ClanWindowTabs ClanTab, bool FromWindow = false, Window Window = Window.ClanSearchWindow, bool HideEnterButton = false)
{
    public static void Open(ClanAboutWindowParams parameters, Window withHide) =>
        BaseController.SystemController.ViewManager.Show<ClanAboutWindowController, ClanAboutWindowParams>(
            Window.ClanAboutWindow, parameters, withHide: withHide);
}
