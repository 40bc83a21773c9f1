/*
 * Adds two tabs to the tournament window: the competing clans and the members of the player's own
 * clan. Rows of the clan board get a handler that leads to ShowClan, which fetches the clan before
 * opening its window. ShowBoard fills the members' list after the base class has shown its board.
 */
using clans;
using engine.scene;
using engine.tasks;
using engine.ui.controls;
using events.tournament;
using leaderboards;
using model.user;

namespace events.clanevents;

/// <summary>The clans that compete, and behind another tab who has done how much for the player's own.</summary>
public sealed class InterClanWindowController : TournamentWindowController
{
    [Bound] LeaderboardComponent _leaderboard, _members;
    [Bound] Toggle _clansTab, _membersTab;
    [Bound] ToggleGroup _tabs;
    bool _isAsking;

    protected override string StatisticName => "clans_tournament_window";

    static ClansController Clans => SystemController.GameController.ClansController;

    protected override void PrepareLinks()
    {
        base.PrepareLinks();
        _leaderboard.ItemShown += row => row.Node.Get<InterClanItemClanPresenter>()?.Init(row.PlayerModel, clan => ShowClan(clan).Forget());
        _clansTab.Group = _membersTab.Group = _tabs;
        // One listener is enough, because both boards follow the state of the clans tab alone.
        _clansTab.Changed.Add(_ => ShowTab());
        // Called once by hand so that the boards match the tab before any change is reported.
        ShowTab();
    }

    protected override async Task ShowBoard()
    {
        await base.ShowBoard();
        if (UiActive() && Competition is InterClanController tournament) _members.Show(tournament.Members, rewards: tournament.Proto.InnerEventRewards);
    }

    void ShowTab() => (_leaderboard.Node.ActiveSelf, _members.Node.ActiveSelf) = (_clansTab.IsOn, !_clansTab.IsOn);

    async Task ShowClan(LeaderboardPlayer row)
    {
        if (_isAsking) return;
        _isAsking = true;
        ReportAction("tap_clan_about");
        var clan = await Clans.GetClan(row.UserID ?? "");
        _isAsking = false;
        // The request may find no clan, or end after the window has closed; in both cases nothing
        // opens.
        if (clan == null || !UiActive()) return;
        ClanAboutWindowParams.Open(new ClanAboutWindowParams(clan, row.God ? ClanWindowTabs.MyClanTab : ClanWindowTabs.FindClanTab, FromWindow: true, ThisWindow, HideEnterButton: true), ThisWindow);
    }
}
