using events.tournament;

namespace events.dash;

/// <summary>The icon of the floral dash. It shows the player's place from the start of the session.</summary>
public sealed class FloralDashIconPresenter : TournamentEventIconPresenter
{
    protected override bool HasPlace => Competition.User != null;
}
