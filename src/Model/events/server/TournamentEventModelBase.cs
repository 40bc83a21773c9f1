using MessagePack;
using model.content;

namespace model.events.server;

/// <summary>An event with a leaderboard.</summary>
[Union(0, typeof(TournamentEventModel))]
[Union(1, typeof(Tournament2EventModel))]
[Union(2, typeof(ClanCascadeModel))]
[Union(3, typeof(DashEventModel))]
public abstract class TournamentEventModelBase : ServerEventModelBase
{
    /// <summary>By place, counted from 0.</summary>
    [Key(24)] public List<LeaderboardEventReward> tournamentEventRewards = [];

    /// <summary>The reward for taking part, given with the first points.</summary>
    [Key(25)] public RewardModel? startReward;

    /// <summary>Whether the rewards are shown without a tap.</summary>
    [Key(26)] public bool needForceShowTooltip;
}
