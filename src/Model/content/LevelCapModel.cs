using MessagePack;
using model.config;

namespace model.content;

/// <summary>The competition after the last level.</summary>
[MessagePackObject]
public sealed class LevelCapModel : BaseModel
{
    /// <summary>Prefix of its series of levels.</summary>
    [Key(0)] public string PseudoPostfix = "";

    /// <summary>Number of levels on the high road. The last is followed by the first.</summary>
    [Key(1)] public List<string> Levels = [];

    /// <summary>The high road's name on the events server.</summary>
    [Key(2)] public string EventId = "";

    [Key(3)] public List<LeaderboardEventReward> Rewards = [];
    [Key(4)] public int LeaderboardAutoShowDelay;
}
