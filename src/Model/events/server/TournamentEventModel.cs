/*
 * Gives the shared leaderboard configuration and player record concrete types without new members,
 * so all behaviour comes from their bases.
 */
using MessagePack;

namespace model.events.server;

/// <summary>The tournament of apples collected in levels.</summary>
[MessagePackObject]
public sealed class TournamentEventModel : TournamentEventModelBase;

public sealed class TournamentEventData : TournamentEventDataBase<TournamentEventModel>
{
    public TournamentEventData() { }

    public TournamentEventData(TournamentEventModel model) : base(model) { }
}
