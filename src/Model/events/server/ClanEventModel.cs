using MessagePack;
using model.content;
using Newtonsoft.Json;

namespace model.events.server;

/// <summary>An event that clans play together.</summary>
[MessagePackObject]
public class ClanEventModel : TournamentEventModelBase
{
    /// <summary>Rewards for places are shown only if the clan's leaderboard has more players than this.</summary>
    [Key(27)] public int MinPlayersForSelfReward;

    /// <summary>Up to three rewards for the clan's score.</summary>
    [Key(28), JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public List<LeaderboardEventReward> StageRewards = [];

    /// <summary>Prefixes of series whose levels do not count.</summary>
    [Key(29)] public List<string> IgnoreLevels = [];

    /// <summary>Used by servers that weight levels; the game has its own factors.</summary>
    [Key(30)] public float LevelMul;
    [Key(31)] public float HardLevelMul;
    [Key(32)] public float SuperHardLevelMul;
}
