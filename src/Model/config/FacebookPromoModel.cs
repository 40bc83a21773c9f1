using MessagePack;
using model.content;

namespace model.config;

/// <summary>The offer to link a social account.</summary>
[MessagePackObject]
public sealed class FacebookPromoModel : BaseModel
{
    /// <summary>Completed levels after which it is made.</summary>
    [Key(0)] public List<int> promoPopUpPlayerLevels = [];

    [Key(1)] public RewardModel? reward;
    [Key(2)] public bool isActive;
}
