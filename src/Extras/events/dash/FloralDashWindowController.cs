using events.tournament;

namespace events.dash;

/// <summary>The board of a dash.</summary>
public sealed class FloralDashWindowController : TournamentWindowController
{
    protected override string StatisticName => "floral_dash_window";
}
