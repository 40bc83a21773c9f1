using events.server;
using events.tournament;

namespace events.dash;

/// <summary>The icon of the floral dash. It shows the player's place from the start of a session.</summary>
public sealed class FloralDashIconPresenter : TournamentEventIconPresenter
{
    protected override bool HasPlace => Competition is ISessionEventController { IsRunning: true, User: not null };
}
