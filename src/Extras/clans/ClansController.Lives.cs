using level;
using model.config;

namespace clans;

/// <summary>Offers lives from the clan to players who have run out of them.</summary>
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
