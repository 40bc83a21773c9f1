using MessagePack;

namespace model.config;

/// <summary>The price of refilling a pool of lives.</summary>
[MessagePackObject]
public sealed class LivesPurchaseModel : IPurchasable
{
    [Key(0)] public MoneyData price = new();
    [Key(1)] public string itemType = "";

    public MoneyData getPrice() => price;
    public string getItemType() => itemType;
    public string getItemSubType() => itemType;
}
