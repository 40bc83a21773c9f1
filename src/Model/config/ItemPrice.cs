using MessagePack;

namespace model.config;

/// <summary>A price, and the name of the goods in statistics.</summary>
public abstract class ItemPrice : IPurchasable
{
    [Key(0)] public MoneyData Price = new();
    [Key(1)] public string Type = "";
    [Key(2)] public string Subtype = "";

    public MoneyData getPrice() => Price;
    public string getItemType() => Type;
    public string getItemSubType() => Subtype;
}
