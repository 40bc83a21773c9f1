using engine.draw;
using model.config;

namespace spares.windows;

/// <summary>A number of things of one kind, with their picture and price in coins.</summary>
public sealed class PurchaseElement(IPurchasable item, Sprite? image, int count) : IPurchasable
{
    readonly MoneyData _price = item.getPrice();
    readonly string _type = item.getItemType(), _subtype = item.getItemSubType();

    public Sprite? Image => image;
    public int Count => count;

    public MoneyData getPrice() => _price;
    public string getItemType() => _type;
    public string getItemSubType() => _subtype;
}
