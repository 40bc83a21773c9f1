using MessagePack;
using model.content;

namespace model.config;

/// <summary>The offer to follow the game on social networks. It ends when all rewards have been claimed.</summary>
[MessagePackObject]
public sealed class SocialPromoModel
{
    /// <summary>Completed levels after which it is made.</summary>
    [Key(0)] public List<int> ShowLevels = [];

    [Key(1)] public Dictionary<string, ProfileSocialModel> Social = [];
}

[MessagePackObject]
public sealed class ProfileSocialModel
{
    [Key(0)] public string Link = "";
    [Key(1)] public RewardModel? SocialRewards;
}
