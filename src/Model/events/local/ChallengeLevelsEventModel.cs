using MessagePack;
using model.config;
using model.content;

namespace model.events.local;

/// <summary>An event in which ordinary wins unlock challenges, each of which can be played once.</summary>
[MessagePackObject]
public sealed class ChallengeLevelsEventModel : BaseLocalEventModel
{
    /// <summary>The challenges of a run.</summary>
    [Key(20)] public List<ChallengeLevelsStepModel> steps = [];

    /// <summary>The prefixes of the levels' names. Each run uses the next one.</summary>
    [Key(21)] public List<string> levelPacks = [];

    /// <summary>The part of the levels' names between the pack and the number. It identifies these levels.</summary>
    [Key(22)] public string pseudoPostfix = "";

    /// <summary>The reward for winning all challenges.</summary>
    [Key(23)] public RewardModel? finalReward;

    /// <summary>Remarks of characters in the town; those named "Win" follow a won challenge.</summary>
    [Key(24)] public BubbleNotifications? BubbleNotifications;
}

[MessagePackObject]
public sealed class ChallengeLevelsStepModel : BaseModel
{
    /// <summary>Number of ordinary wins that unlock the challenge.</summary>
    [Key(0)] public int levelCount;

    [Key(1)] public RewardModel? rewardModel;
}
