using MessagePack;
using model.config;

namespace model.content;

/// <summary>The competition that begins after the last level.</summary>
[MessagePackObject]
public sealed class LevelCapModel : BaseModel
{
    /// <summary>Marks its levels as a list of their own.</summary>
    [Key(0)] public string PseudoPostfix = "";

    /// <summary>Played over and over.</summary>
    [Key(1)] public List<string> Levels = [];

    /// <summary>On the events server.</summary>
    [Key(2)] public string EventId = "";

    [Key(3)] public List<LeaderboardEventReward> Rewards = [];
    [Key(4)] public int LeaderboardAutoShowDelay;
}
