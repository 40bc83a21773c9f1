using level;
using model.config;

namespace clans;

/// <summary>Players who have run out of lives are led to those that their clan has sent.</summary>
partial class ClansController : IGiveLives
{
    public bool CanGiveLives => CheckCondition() && IsClansConditionsComplete();

    public void FindClan(Window withHide)
    {
        LastOpenTab = ClanWindowTabs.FindClanTab;
        Views.Show<ClansWindowController, ClansWindowControllerParam>(
            Window.ClanWindow, new ClansWindowControllerParam(FromMeta: false, ClanWindowTabs.Empty), withHide: withHide);
    }
}
