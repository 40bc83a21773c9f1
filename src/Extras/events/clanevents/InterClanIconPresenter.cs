using events.tournament;

namespace events.clanevents;

/// <summary>The icon of the Cup of Clans. It only shows the clan's place to members who have won cups for it.</summary>
public sealed class InterClanIconPresenter : TournamentEventIconPresenter
{
    protected override bool HasPlace => base.HasPlace && Competition is InterClanController { Data.receivedAnyScore: true };
}
