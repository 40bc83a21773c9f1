using core;
using engine.scene;
using hud;
using model.config;
using tutorial;
using views;

namespace clans;

/// <summary>The button below the world that opens the clans. Grey until the player reaches the required level.</summary>
public sealed class ClanButtonController : EventIconPresenter
{
    const string Introduction = "clans";

    [Bound] Node _grayImage;
    [Bound] ClanEmblemComponent _clanEmblem;

    static ClansController Clans => Features.Get<ClansController>();

    public override void Init(HudIcon source)
    {
        base.Init(source);
        if (!Clans.IsClansConditionsComplete()) return;
        _grayImage.ActiveSelf = false;
        // Clans stay unlocked from now on, even if the player's level changes.
        SystemController.User.clansActive = true;
        ShowEmblem();
        Clans.ClanEnter += ShowEmblem;
        Clans.LeftFromClan += ShowEmblem;
    }

    protected override void OnClick()
    {
        // Players who find the clans themselves need no introduction.
        if (Clans.IsClansConditionsComplete()) TutorialController.MarkKnown(Introduction);
        Clans.SendStatistic("clans", "icon", int8: Clans.IsClansConditionsComplete() ? 1 : 0);
        if (SystemController.ServerController.CheckInternet())
            SystemController.ViewManager.Show<ClansWindowController, ClansWindowControllerParam>(
                Window.ClanWindow, new ClansWindowControllerParam(FromMeta: true, ClanWindowTabs.Empty));
        else ConnectionCheck.ShowNoInternet(OnClick, toHide: Window.Empty);
    }

    protected override void OnDestroy()
    {
        Clans.ClanEnter -= ShowEmblem;
        Clans.LeftFromClan -= ShowEmblem;
        base.OnDestroy();
    }

    void ShowEmblem() => _clanEmblem.Init(SystemController.User.clansData?.ClanEmblem ?? ClanEmblemComponent.None);
}
