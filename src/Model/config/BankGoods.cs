using MessagePack;
using model.content;
using Newtonsoft.Json;

namespace model.config;

/// <summary>A pack sold for real money. The store's own prices replace the configured ones while the game runs.</summary>
[MessagePackObject]
public sealed class BankGoods
{
    /// <summary>The product's id in the store.</summary>
    [Key(0)] public string Id = "";

    /// <summary>The game's own id, which layouts and offers use.</summary>
    [Key(1)] public string PackId = "";

    [Key(5)] public RewardModel? RewardModel;
    [Key(6)] public decimal Price;
    [Key(7)] public string Currency = "";

    /// <summary>The price as statistics count it.</summary>
    [Key(8)] public int StatisticPrice;

    [Key(12)] public bool BestPrice;
    [Key(13)] public bool PlayerChoice;
    [Key(14)] public string SpriteName = "";
    [Key(15)] public string Title = "";

    /// <summary>The number of a <see cref="config.ColorCode"/>, for the header of the cell.</summary>
    [Key(16)] public int ColorCode;

    /// <summary>The store's price in millionths.</summary>
    [Key(17)] public decimal microPrice;

    /// <summary>The store's receipt of a purchase that is being checked.</summary>
    [IgnoreMember, JsonIgnore] public string? Receipt;

    public bool IsAvailable() => Price != 0;
}
