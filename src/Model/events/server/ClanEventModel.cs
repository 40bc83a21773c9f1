using MessagePack;
using model.content;
using Newtonsoft.Json;

namespace model.events.server;

/// <summary>An event that clans play together.</summary>
[MessagePackObject]
public class ClanEventModel : TournamentEventModelBase
{
    /// <summary>More players than this must be on the clan's board for it to show rewards for places.</summary>
    [Key(27)] public int MinPlayersForSelfReward;

    /// <summary>Three at most, by the clan's score.</summary>
    [Key(28), JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public List<LeaderboardEventReward> StageRewards = [];

    /// <summary>Prefixes of series whose levels do not count.</summary>
    [Key(29)] public List<string> IgnoreLevels = [];

    /// <summary>For servers that weigh levels; the game has factors of its own.</summary>
    [Key(30)] public float LevelMul;
    [Key(31)] public float HardLevelMul;
    [Key(32)] public float SuperHardLevelMul;
}
