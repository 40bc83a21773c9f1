/*
 * Shows two boards for a clan cup, the competing clans and the members of the player's clan, with
 * the toggles deciding which is active. ShowBoard waits for the base class, then fills the
 * members' board from the controller and may scroll to the best clans. A tap on a clan opens a
 * tooltip, whose button loads that clan and opens its page.
 */
using clans;
using engine.scene;
using engine.tasks;
using engine.ui.controls;
using leaderboards;
using model.user;
using tutorial;
using views.kit.bubbles;

namespace events.clanevents;

/// <summary>The competing clans, and in a second tab the contributions of the members.</summary>
public sealed class InterClanWindowController : ClanEventManagementController, ITutorialActionWindow
{
    const float TopScrollDelay = 1;

    /// <summary>From this row on, the best clans are not visible together with the player's.</summary>
    const int FirstRowOutOfView = 7;

    [Bound] LeaderboardComponent _leaderboard, _members;
    [Bound] Toggle _clansTab, _membersTab;
    [Bound] ToggleGroup _tabs;
    [Bound] Button _infoButton;
    [Bound] ClanButtonTooltip _clanTooltip;

    /// <summary>Separates members with and without cups. Its button explains what the latter miss.</summary>
    [Bound] Node _noCupsLine;

    [Bound] Button _noCupsButton;
    [Bound] TextBubblePresenter _noCupsBubble;
    bool _isAsking;

    LeaderboardComponent ShownBoard => _clansTab.IsOn ? _leaderboard : _members;

    protected override string StatisticName => "clans_tournament_window";
    protected override string MemberStatisticName => "clans_tournament_member";

    public override Node? GetTutorialElement(string elementName) => elementName switch
    {
        "ClansTab" => _clansTab.Node,
        "MembersTab" => _membersTab.Node,
        "Board" => Board.Parent,
        "FirstPlayer" => _members.BestRow,
        _ => base.GetTutorialElement(elementName),
    };

    /// <param name="parameter">"ShowClans" opens the first tab, which the player may have left while the board was loading.</param>
    public Task CustomTutorialAction(string parameter)
    {
        if (parameter == "ShowClans") _clansTab.IsOn = true;
        return Task.CompletedTask;
    }

    protected override void PrepareLinks()
    {
        base.PrepareLinks();
        Connect(_members);
        // Rows without an InterClanItemClanPresenter are skipped, so they offer no tooltip.
        _leaderboard.ItemShown += row => row.Node.Get<InterClanItemClanPresenter>()?.SetOnTap(() => OfferClan(row));
        _noCupsBubble.Init(autoHide: true);
        _noCupsButton.Clicked.Add(() => _noCupsBubble.ShowAt(_noCupsButton.Node));
        _infoButton.Clicked.Add(static () => TriggerCustomEvent("intraHelpClick"));
        _clansTab.Group = _membersTab.Group = _tabs;
        // One listener is enough: the toggles share a group, so switching to either tab changes
        // this one too. A second listener would report each switch twice.
        _clansTab.Changed.Add(_ => ChangeTab());
        // Matches the boards to the toggle at the start, without the flare and the statistics that
        // ChangeTab adds for a switch.
        ShowTab();
    }

    protected override async Task ShowBoard()
    {
        await base.ShowBoard();
        // The window may have been closed while the board was loading, and the members come from
        // an InterClanController.
        if (!UiActive() || Competition is not InterClanController contest) return;
        _members.Show(contest.Members, rewards: contest.Proto.InnerEventRewards);
        // The number of members with a score is the place of the line: scores of 5, 2, 0 and 0
        // give 2. This separates the groups only if the scorers come first in Members.
        _members.ShowDivider(_noCupsLine, contest.Members.Count(static member => member.Score > 0));
        ShownBoard.FlareAnimation();
        TriggerCustomEvent("interClanWindowInitAction");
        ShowBest(contest);
    }

    protected override void OnSettled(bool hasPrize) => ReportAction(hasPrize ? "get_reward" : "continue");

    /// <summary>Shows the best clans once if the player's clan is far below them.</summary>
    void ShowBest(InterClanController contest)
    {
        // Index counts from 0, so Index 7, the eighth place, passes and Index 6 does not. Without
        // a User the comparison is false.
        bool isFirstTime = !contest.Data.firstTimeShown && contest.User?.Index >= FirstRowOutOfView && !_leaderboard.IsAnimate;
        // Set even when nothing scrolls: a clan that was high up at the first showing and sinks
        // later gets no scroll, except during a tutorial.
        contest.Data.firstTimeShown = true;
        if (!isFirstTime && !TutorialController.IsTutorialActive) return;
        // Released in the callback at the end of the scroll, just before the event for its
        // completion is triggered.
        LocalLock = true;
        _leaderboard.MakeTopScrollAnimation(TopScrollDelay, () =>
        {
            LocalLock = false;
            TriggerCustomEvent("interClanWindowAnimationCompleted");
        });
    }

    void ChangeTab()
    {
        ShowTab();
        ShownBoard.FlareAnimation();
        ReportAction(_clansTab.IsOn ? "rating_tab" : "my_team_tab");
        if (!_clansTab.IsOn) TriggerCustomEvent("intraTabClick");
    }

    void ShowTab() => (_leaderboard.Node.ActiveSelf, _members.Node.ActiveSelf) = (_clansTab.IsOn, !_clansTab.IsOn);

    void OfferClan(LeaderboardItemPresenter row)
    {
        var clan = row.PlayerModel;
        Competition?.SendStatistic(StatisticName, "tap_clan_about", state: clan.UserID ?? "");
        _clanTooltip.Open(row.Node, () => ShowClan(clan).Forget());
    }

    async Task ShowClan(LeaderboardPlayer row)
    {
        // Drops further requests while a clan is loading, so that impatient taps do not open
        // several pages.
        if (_isAsking) return;
        _isAsking = true;
        var clan = await Clans.GetClan(row.UserID ?? "");
        _isAsking = false;
        if (clan == null || !UiActive()) return;
        // The row marked as God opens in the tab for the player's own clan, any other row in the
        // one for found clans.
        ClanAboutWindowParams.Open(
            new ClanAboutWindowParams(
                clan, row.God ? ClanWindowTabs.MyClanTab : ClanWindowTabs.FindClanTab, FromWindow: true, ThisWindow, HideEnterButton: true), ThisWindow);
    }
}
