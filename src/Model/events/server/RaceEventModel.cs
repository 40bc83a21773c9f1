using MessagePack;
using model.config;
using model.content;

namespace model.events.server;

/// <summary>Races between a few players. Whoever is the first to win the required number of levels comes first.</summary>
[MessagePackObject]
public sealed class RaceEventModel : ServerEventModelBase
{
    /// <summary>Number of levels to the finish.</summary>
    [Key(24)] public int maxScore;

    /// <summary>The reward for each place, counted from 0.</summary>
    [Key(25)] public List<LeaderboardEventReward> rewards = [];

    [Key(26)] public Dictionary<RaceNotify, string> notifiesText = [];
    [Key(27)] public long eventEndRemind;

    /// <summary>The reward for beginning the first race.</summary>
    [Key(28)] public RewardModel? startReward;

    /// <summary>Maximum number of races with a reward per event.</summary>
    [Key(29)] public int maxWinCount;
}
