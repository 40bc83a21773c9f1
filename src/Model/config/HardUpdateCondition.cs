using MessagePack;
using model.content;

namespace model.config;

/// <summary>When players have to update the game, and what they find afterwards.</summary>
[MessagePackObject]
public sealed class HardUpdateCondition
{
    /// <summary>The completed level from which they are asked.</summary>
    [Key(0)] public int LevelTrigger;

    /// <summary>Of this build; players who come from an older one are told what is new.</summary>
    [Key(1)] public int ContentVersion;

    [Key(2)] public RewardModel? WhatsNewReward;
    [Key(3)] public bool ShowWhatsNew;
}

/// <summary>What the server says about the newest version.</summary>
public sealed class HardUpdateModel
{
    public int StoreVersion;

    /// <summary>"hard" for money, "live" for endless lives.</summary>
    public string RewardType = "";

    public int RewardValue;
}
