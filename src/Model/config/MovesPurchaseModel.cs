using MessagePack;
using model.content;

namespace model.config;

/// <summary>An offer of more moves for a level.</summary>
[MessagePackObject]
public sealed class MovesPurchaseModel : IPurchasable
{
    [Key(0)] public MoneyData price = new();
    [Key(1)] public string itemType = nameof(MovesPurchaseModel);

    /// <summary>The moves, and anything included with them.</summary>
    [Key(2)] public RewardModel? RewardModel;

    public MoneyData getPrice() => price;
    public string getItemType() => itemType;
    public string getItemSubType() => itemType;
}
