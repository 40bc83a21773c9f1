using MessagePack;
using model.config;
using model.content;

namespace model.events.server;

/// <summary>Races of a few players: the first to win so many levels arrives first.</summary>
[MessagePackObject]
public sealed class RaceEventModel : ServerEventModelBase
{
    /// <summary>Levels to the finish.</summary>
    [Key(24)] public int maxScore;

    /// <summary>A row for each place, counted from 0.</summary>
    [Key(25)] public List<LeaderboardEventReward> rewards = [];

    [Key(26)] public Dictionary<RaceNotify, string> notifiesText = [];
    [Key(27)] public long eventEndRemind;

    /// <summary>What the player gets when he begins his first race.</summary>
    [Key(28)] public RewardModel? startReward;

    /// <summary>Races with a reward that an event allows.</summary>
    [Key(29)] public int maxWinCount;
}
