using MessagePack;
using model.content;

namespace model.events;

/// <summary>What a step of an event gives.</summary>
[MessagePackObject]
public sealed class RewardEventModel
{
    [Key(13)] public RewardModel? rewardModel;

    /// <summary>A picture of it.</summary>
    [Key(16)] public string preview = "";

    /// <summary>Its animated icon.</summary>
    [Key(18)] public string iconSpineName = "";
}
