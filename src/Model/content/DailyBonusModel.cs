using MessagePack;
using model.config;

namespace model.content;

/// <summary>A reward for every day on which the player returns.</summary>
[MessagePackObject]
public sealed class DailyBonusModel : BaseModel
{
    [Key(0)] public bool isActive;

    /// <summary>The hour of the server's day at which the next day begins.</summary>
    [Key(1)] public int resetInHour;

    /// <summary>The completed level that is required for it.</summary>
    [Key(2)] public int availableLevelCount;

    [Key(3)] public List<RewardModel> days = [];

    /// <summary>The content of its window, and the completed level from which it is downloaded.</summary>
    [Key(4)] public ResourceGroup resourceGroup;
    [Key(5)] public int levelToLoadResourceGroup;
}
