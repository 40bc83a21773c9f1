using MessagePack;
using model.config;
using model.content;
using Newtonsoft.Json;

namespace model.events.local;

/// <summary>One of the goods of a sale.</summary>
[MessagePackObject]
public sealed class BankGoodsData
{
    /// <summary>In percent, as shown.</summary>
    [Key(0)] public int Discount;

    /// <summary>The pack that is sold for real money.</summary>
    [Key(1)] public string packId = "";

    [Key(2)] public SaleType saleType;
    [Key(3)] public SaleOfferHardCurrency? hardCurrencyOffer;
    [Key(4)] public SaleOfferFreeCurrency? freeCurrencyOffer;

    /// <summary>The pack itself, found when the sale begins.</summary>
    [IgnoreMember, JsonIgnore] public BankGoods? bankGood;

    /// <summary>What the player gets, however he pays.</summary>
    [IgnoreMember, JsonIgnore] public RewardModel? Reward => saleType switch
    {
        SaleType.HardCurrencyBuy => hardCurrencyOffer?.RewardModel,
        SaleType.Free => freeCurrencyOffer?.RewardModel,
        _ => bankGood?.RewardModel,
    };

    /// <summary>What statistics call it.</summary>
    [IgnoreMember, JsonIgnore] public string? StatisticId => saleType switch
    {
        SaleType.HardCurrencyBuy => hardCurrencyOffer?.Id,
        SaleType.Free => freeCurrencyOffer?.Id,
        _ => bankGood?.Id,
    };
}

/// <summary>How one of the goods is paid.</summary>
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

    /// <summary>What statistics call the goods.</summary>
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
