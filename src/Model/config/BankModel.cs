using MessagePack;

namespace model.config;

/// <summary>The shop for real money: its packs and the layouts of its window.</summary>
[MessagePackObject]
public sealed class BankModel : BaseModel
{
    [Key(0)] public List<BankGoods> Goods = [];
    [Key(1)] public List<BankOrder> Orders = [];

    /// <summary>Whether bundles use the second look of their cell.</summary>
    [Key(2)] public bool V2;

    /// <summary>Finds a pack by the store's product id.</summary>
    public BankGoods? GetGoodsById(string id) => Goods.Find(goods => goods.Id == id);

    /// <summary>Finds a pack by the game's own id.</summary>
    public BankGoods? GetGoodsByPackId(string id) => Goods.Find(goods => goods.PackId == id);
}
