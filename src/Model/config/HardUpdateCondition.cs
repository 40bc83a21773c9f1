using MessagePack;
using model.content;

namespace model.config;

/// <summary>When players must update the game, and what they see afterwards.</summary>
[MessagePackObject]
public sealed class HardUpdateCondition
{
    /// <summary>The completed level from which players are asked.</summary>
    [Key(0)] public int LevelTrigger;

    /// <summary>Version of this build. Players who update from an older one are shown what is new.</summary>
    [Key(1)] public int ContentVersion;

    [Key(2)] public RewardModel? WhatsNewReward;
    [Key(3)] public bool ShowWhatsNew;
}

/// <summary>The server's information about the newest version.</summary>
public sealed class HardUpdateModel
{
    public int StoreVersion;

    /// <summary>"hard" for money, "live" for endless lives.</summary>
    public string RewardType = "";

    public int RewardValue;
}
