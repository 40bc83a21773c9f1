using MessagePack;
using model.config;
using model.content;
using Newtonsoft.Json;

namespace model.events.local;

/// <summary>One of the products in a sale.</summary>
[MessagePackObject]
public sealed class BankGoodsData
{
    /// <summary>Displayed percentage.</summary>
    [Key(0)] public int Discount;

    /// <summary>The store's product, if it is sold for real money.</summary>
    [Key(1)] public string packId = "";

    [Key(2)] public SaleType saleType;
    [Key(3)] public SaleOfferHardCurrency? hardCurrencyOffer;
    [Key(4)] public SaleOfferFreeCurrency? freeCurrencyOffer;

    /// <summary>The pack for that product. Set when the sale begins.</summary>
    [IgnoreMember, JsonIgnore] public BankGoods? bankGood;

    /// <summary>The reward, regardless of the way of payment.</summary>
    [IgnoreMember, JsonIgnore] public RewardModel? Reward => saleType switch
    {
        SaleType.HardCurrencyBuy => hardCurrencyOffer?.RewardModel,
        SaleType.Free => freeCurrencyOffer?.RewardModel,
        _ => bankGood?.RewardModel,
    };

    /// <summary>Its name in statistics.</summary>
    [IgnoreMember, JsonIgnore] public string? StatisticId => saleType switch
    {
        SaleType.HardCurrencyBuy => hardCurrencyOffer?.Id,
        SaleType.Free => freeCurrencyOffer?.Id,
        _ => bankGood?.Id,
    };
}

/// <summary>How a product is paid for.</summary>
public enum SaleType
{
    RealCurrencyBuy = 0,
    HardCurrencyBuy = 1,
    Free = 2,
}

[MessagePackObject]
public sealed class SaleOfferHardCurrency : IPurchasable
{
    [Key(0)] public MoneyData Price = new();

    /// <summary>The name of the goods in statistics.</summary>
    [Key(1)] public string Type = "";

    [Key(2)] public string Id = "";
    [Key(3)] public RewardModel? RewardModel;

    public MoneyData getPrice() => Price;
    public string getItemType() => Type;
    public string getItemSubType() => Type;
}

[MessagePackObject]
public sealed class SaleOfferFreeCurrency
{
    [Key(0)] public RewardModel? RewardModel;
    [Key(1)] public string Id = "";
}
