/*
 * Offers a price as an IPurchasable, with one string, by default the class name, as both type and
 * subtype.
 */
using model.config;

namespace spares.records;

/// <summary>The price of a hint.</summary>
public sealed class TipPurchaseModel : IPurchasable
{
    public MoneyData price = new();
    public string itemType = nameof(TipPurchaseModel);

    public MoneyData getPrice() => price;
    public string getItemType() => itemType;
    public string getItemSubType() => itemType;
}
