using MessagePack;
using model.config;
using model.content;

namespace model.events.local;

/// <summary>Several products that are offered in a window of their own for some time.</summary>
[MessagePackObject]
public class ProductSaleModel : BaseLocalEventModel
{
    /// <summary>The products for everyone. If there are none, each segment has its own.</summary>
    [Key(20)] public List<BankGoodsData> BankGoodsDatas = [];

    [Key(21)] public bool CompleteAfterAllGoodsIsPurchased = true;

    /// <summary>Whether it is shown only once: closing the window ends the sale after a confirmation.</summary>
    [Key(22)] public bool CompleteOnClose;

    /// <summary>If there is no main window, each run uses one of these at random, with the icon at the same position.</summary>
    [Key(23)] public List<Window> MainWindows = [];

    [Key(24)] public List<string> IconPrefabs = [];
    [Key(25)] public List<ProductSaleEventSegment> Segments = [];

    public override int GetMaxSegmentIndex() => Segments.Count - 1;

    /// <summary>Returns the products for this player.</summary>
    public List<BankGoodsData> GetGoods() =>
        BankGoodsDatas.Count > 0 ? BankGoodsDatas : Segments.ElementAtOrDefault(SegmentIndex)?.BankGoodsDatas ?? [];
}

[MessagePackObject]
public sealed class ProductSaleEventSegment
{
    [Key(1)] public List<BankGoodsData> BankGoodsDatas = [];
}

/// <summary>A sale that also reveals a picture, card by card.</summary>
[MessagePackObject]
public sealed class ThreeProductSaleModel : ProductSaleModel
{
    /// <summary>The part of the picture behind each card.</summary>
    [Key(30)] public List<string> PictureSpriteNames = [];

    [Key(31)] public string FullPictureSpriteName = "";
}

/// <summary>A sale that follows a purchase in the shop, with a pack of its own or the battle pass.</summary>
[MessagePackObject]
public sealed class SecretRoomModel : ProductSaleModel
{
    /// <summary>The store's product.</summary>
    [Key(30)] public string PackId = "";

    /// <summary>Alternatives if the battle pass cannot be offered.</summary>
    [Key(31)] public List<Window> AdditionalWindows = [];

    [Key(32)] public bool TryToBuyBattlePass;

    /// <summary>Store products that do not trigger this sale.</summary>
    [Key(33)] public List<string> preassignedIds = [];
}

/// <summary>A sale that follows a purchase in the shop, even a failed one, with the same goods and more coins.</summary>
[MessagePackObject]
public sealed class UpSaleModel : ProductSaleModel
{
    /// <summary>The store products that trigger it.</summary>
    [Key(30)] public List<string> preassignedIds = [];

    /// <summary>Factor for the coins, compared with the first pack.</summary>
    [Key(31)] public int rewardsMultiplier;

    [Key(32)] public BubbleModel? bubbleModel;
}
