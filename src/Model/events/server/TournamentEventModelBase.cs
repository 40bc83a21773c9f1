using MessagePack;
using model.content;

namespace model.events.server;

/// <summary>An event with a board of places.</summary>
[Union(0, typeof(TournamentEventModel))]
[Union(1, typeof(Tournament2EventModel))]
[Union(2, typeof(ClanCascadeModel))]
[Union(3, typeof(DashEventModel))]
public abstract class TournamentEventModelBase : ServerEventModelBase
{
    /// <summary>By place, counted from 0.</summary>
    [Key(24)] public List<LeaderboardEventReward> tournamentEventRewards = [];

    /// <summary>What the player gets for taking part, when he scores for the first time.</summary>
    [Key(25)] public RewardModel? startReward;

    /// <summary>The rewards are shown without a tap.</summary>
    [Key(26)] public bool needForceShowTooltip;
}
