/*
 * Reports what the player does in the tournament window of the dash, taps on "continue" and on
 * chests in the leaderboard, as statistics of this event.
 */
using engine.scene;
using events.tournament;
using leaderboards;

namespace events.dash;

public sealed class FloralDashWindowController : TournamentWindowController
{
    [Bound] LeaderboardComponent _leaderboard;

    protected override string StatisticName => "floral_dash_window";

    protected override void PrepareLinks()
    {
        base.PrepareLinks();
        _leaderboard.ItemShown += row =>
        {
            // Removing the handler first keeps a row that is shown again from reporting one tap
            // twice.
            row.RewardClicked -= ReportChest;
            row.RewardClicked += ReportChest;
        };
    }

    protected override void OnContinue() => ReportAction("continue");

    void ReportChest(LeaderboardItemPresenter row) => ReportAction("chest");
}
