using events.server;
using events.tournament;

namespace events.dash;

/// <summary>The board of a dash.</summary>
public sealed class FloralDashWindowController : TournamentWindowController
{
    protected override string StatisticName => "floral_dash_window";

    protected override void OnLeave(ICompetitiveEventController competition) => (competition as ISessionEventController)?.GoBackToLevel();
}
