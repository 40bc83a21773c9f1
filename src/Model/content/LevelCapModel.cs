using MessagePack;
using model.config;

namespace model.content;

/// <summary>The competition that begins after the last level.</summary>
[MessagePackObject]
public sealed class LevelCapModel : BaseModel
{
    /// <summary>Marks its levels as a list of their own.</summary>
    [Key(0)] public string PseudoPostfix = "";

    /// <summary>The levels of the high road. After the last one comes the first again.</summary>
    [Key(1)] public List<string> Levels = [];

    /// <summary>What the events server calls the high road.</summary>
    [Key(2)] public string EventId = "";

    [Key(3)] public List<LeaderboardEventReward> Rewards = [];
    [Key(4)] public int LeaderboardAutoShowDelay;
}
