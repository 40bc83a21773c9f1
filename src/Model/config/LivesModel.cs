using MessagePack;
using model.user;

namespace model.config;

/// <summary>The pools of lives.</summary>
[MessagePackObject]
public sealed class LivesModel : BaseModel
{
    [Key(0)] public Dictionary<LifeDataType, LifeModel> Lives = [];
}

[MessagePackObject]
public sealed class LifeModel : BaseModel
{
    /// <summary>Milliseconds until a lost life is back.</summary>
    [Key(0)] public int LivesRechargeTime;

    /// <summary>Does not include additional lives of the player; the player's own data has the real maximum.</summary>
    [Key(1)] public int MaxLives;

    [Key(2)] public LivesPurchaseModel? RestoreLivesPrice;
}
