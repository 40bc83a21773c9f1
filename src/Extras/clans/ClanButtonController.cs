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

    /// <summary>Null while clans are locked.</summary>
    string? _shownEmblem;

    static ClansController Clans => Features.Get<ClansController>();
    static string CurrentEmblem => SystemController.User.clansData?.ClanEmblem ?? ClanEmblemComponent.None;

    public override void Init(HudIcon source)
    {
        base.Init(source);
        if (!Clans.IsClansConditionsComplete()) return;
        _grayImage.ActiveSelf = false;
        // Clans stay unlocked from now on, even if the player's level changes.
        SystemController.User.clansActive = true;
        ShowEmblem();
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

    /// <summary>The player can join or leave a clan while the button is visible, and its leader can change the emblem.</summary>
    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (_shownEmblem != null && _shownEmblem != CurrentEmblem) ShowEmblem();
    }

    void ShowEmblem() => _clanEmblem.Init(_shownEmblem = CurrentEmblem);
}
