using events.tournament;

namespace events.dash;

public sealed class FloralDashWindowController : TournamentWindowController
{
    protected override string StatisticName => "floral_dash_window";
}
