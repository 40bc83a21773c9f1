using MessagePack;

namespace model.config;

/// <summary>The shop for real money: what it sells, and how its window may be laid out.</summary>
[MessagePackObject]
public sealed class BankModel : BaseModel
{
    [Key(0)] public List<BankGoods> Goods = [];
    [Key(1)] public List<BankOrder> Orders = [];

    /// <summary>Bundles are shown in the second look of their cell.</summary>
    [Key(2)] public bool V2;

    /// <summary>By the id of the store's product.</summary>
    public BankGoods? GetGoodsById(string id) => Goods.Find(goods => goods.Id == id);

    /// <summary>By the game's own id.</summary>
    public BankGoods? GetGoodsByPackId(string id) => Goods.Find(goods => goods.PackId == id);
}
