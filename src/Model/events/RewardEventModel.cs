using MessagePack;
using model.content;

namespace model.events;

/// <summary>What a step of an event gives.</summary>
[MessagePackObject]
public sealed class RewardEventModel
{
    [Key(13)] public RewardModel? rewardModel;

    /// <summary>The name of a picture of the event.</summary>
    [Key(16)] public string preview = "";

    /// <summary>The name of the skeleton that moves in the event's icon.</summary>
    [Key(18)] public string iconSpineName = "";
}
