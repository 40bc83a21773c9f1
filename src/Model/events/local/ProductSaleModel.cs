using MessagePack;
using model.config;
using model.content;

namespace model.events.local;

/// <summary>A few goods that are offered in a window of their own for a while.</summary>
[MessagePackObject]
public class ProductSaleModel : BaseLocalEventModel
{
    /// <summary>The goods for everybody. When there are none, each segment has its own.</summary>
    [Key(20)] public List<BankGoodsData> BankGoodsDatas = [];

    [Key(21)] public bool CompleteAfterAllGoodsIsPurchased = true;

    /// <summary>Shown once, by itself: closing the window ends the sale if the player agrees.</summary>
    [Key(22)] public bool CompleteOnClose;

    /// <summary>Without a main window, each run draws one of these, and the icon at the same place.</summary>
    [Key(23)] public List<Window> MainWindows = [];

    [Key(24)] public List<string> IconPrefabs = [];
    [Key(25)] public List<ProductSaleEventSegment> Segments = [];

    public override int GetMaxSegmentIndex() => Segments.Count - 1;

    /// <summary>What this player is offered.</summary>
    public List<BankGoodsData> GetGoods() =>
        BankGoodsDatas.Count > 0 ? BankGoodsDatas : Segments.ElementAtOrDefault(SegmentIndex)?.BankGoodsDatas ?? [];
}

[MessagePackObject]
public sealed class ProductSaleEventSegment
{
    [Key(1)] public List<BankGoodsData> BankGoodsDatas = [];
}

/// <summary>A sale that also uncovers a picture, card by card.</summary>
[MessagePackObject]
public sealed class ThreeProductSaleModel : ProductSaleModel
{
    /// <summary>The part of the picture behind each card.</summary>
    [Key(30)] public List<string> PictureSpriteNames = [];

    [Key(31)] public string FullPictureSpriteName = "";
}

/// <summary>Answers a purchase in the bank with a pack of its own, or with the battle pass.</summary>
[MessagePackObject]
public sealed class SecretRoomModel : ProductSaleModel
{
    /// <summary>The pack, as the store calls it.</summary>
    [Key(30)] public string PackId = "";

    /// <summary>Drawn from when the battle pass was to be offered but cannot be.</summary>
    [Key(31)] public List<Window> AdditionalWindows = [];

    [Key(32)] public bool TryToBuyBattlePass;

    /// <summary>Store products whose purchase does not open the room.</summary>
    [Key(33)] public List<string> preassignedIds = [];
}

/// <summary>Answers a purchase in the bank, also one that failed, with the same goods and more coins.</summary>
[MessagePackObject]
public sealed class UpSaleModel : ProductSaleModel
{
    /// <summary>The store products that it answers.</summary>
    [Key(30)] public List<string> preassignedIds = [];

    /// <summary>How many times as many coins the pack holds as the one that the player wanted to buy.</summary>
    [Key(31)] public int rewardsMultiplier;

    [Key(32)] public BubbleModel? bubbleModel;
}
