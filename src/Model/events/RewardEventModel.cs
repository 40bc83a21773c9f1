using MessagePack;
using model.content;

namespace model.events;

/// <summary>The reward for a step of an event.</summary>
[MessagePackObject]
public sealed class RewardEventModel
{
    [Key(13)] public RewardModel? rewardModel;

    /// <summary>The name of a picture of the event.</summary>
    [Key(16)] public string preview = "";

    /// <summary>Name of the skeleton in the event's icon.</summary>
    [Key(18)] public string iconSpineName = "";
}
