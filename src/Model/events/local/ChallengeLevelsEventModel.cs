using MessagePack;
using model.config;
using model.content;

namespace model.events.local;

/// <summary>Some ordinary wins open a challenge, which can be played once.</summary>
[MessagePackObject]
public sealed class ChallengeLevelsEventModel : BaseLocalEventModel
{
    /// <summary>The challenges of a run.</summary>
    [Key(20)] public List<ChallengeLevelsStepModel> steps = [];

    /// <summary>What the names of the levels begin with. Each run takes the next.</summary>
    [Key(21)] public List<string> levelPacks = [];

    /// <summary>Follows the pack in the names of the levels, before their number, and tells these levels from all others.</summary>
    [Key(22)] public string pseudoPostfix = "";

    /// <summary>What the player gets for winning every challenge.</summary>
    [Key(23)] public RewardModel? finalReward;

    /// <summary>Said in the world; those called "Win" after a won challenge.</summary>
    [Key(24)] public BubbleNotifications? BubbleNotifications;
}

[MessagePackObject]
public sealed class ChallengeLevelsStepModel : BaseModel
{
    /// <summary>Ordinary wins that open the challenge.</summary>
    [Key(0)] public int levelCount;

    [Key(1)] public RewardModel? rewardModel;
}
