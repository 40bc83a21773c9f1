using clans;
using core;
using engine.scene;
using engine.tasks;
using events.tournament;
using leaderboards;
using model.config;
using model.user;

namespace events.clanevents;

/// <summary>The base class of windows for clan events, with a button for the next level and actions for leaders of the clan.</summary>
public abstract class ClanEventManagementController : TournamentWindowController
{
    [Bound] ClanManagementTooltip _managementTooltip;
    LeaderboardPlayer? _chosen;

    protected static ClansController Clans => Features.Get<ClansController>();

    /// <summary>Name in statistics for a tap on a member.</summary>
    protected abstract string MemberStatisticName { get; }

    protected override void PrepareLinks()
    {
        base.PrepareLinks();
        _managementTooltip.Chosen += Manage;
    }

    protected override async Task ShowBoard()
    {
        await base.ShowBoard();
        FollowClan().Forget();
    }

    protected override void OnOffline()
    {
        base.OnOffline();
        ReportAction("need_connection");
    }

    /// <summary>Enables the actions for members of a board.</summary>
    protected void Connect(LeaderboardComponent members) => members.ItemShown += row =>
    {
        if (row is not ClanEventItemPresenter member) return;
        member.Clicked -= ClickPlayer;
        member.Clicked += ClickPlayer;
    };

    void ClickPlayer(ClanEventItemPresenter row)
    {
        var player = _chosen = row.PlayerModel;
        Competition?.SendStatistic(MemberStatisticName, "tap_member", about: player);
        _managementTooltip.Open(new ClanPlayerModel { Id = player.UserID ?? "", Name = player.PlayerName ?? "", PlayerRole = player.Role }, row.Node);
    }

    void Manage(AcceptWindowAction action, ClanPlayerModel member)
    {
        if (Competition is not { } competition) return;
        ClanMemberManagement.Ask(
            action, member, ThisWindow, ThisWindow, () => competition.ShowMainWindow(Window.ClanAcceptWindow),
            name => competition.SendStatistic(MemberStatisticName, name, about: _chosen));
    }

    /// <summary>Tells players who are no longer in the clan that they cannot take part.</summary>
    async Task FollowClan()
    {
        if (await Clans.CheckClan(withNotification: true) == ClanCheckResult.Kicked && UiActive()) Close();
    }
}
