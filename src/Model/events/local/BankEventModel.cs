using MessagePack;
using model.config;
using model.content;
using Newtonsoft.Json;

namespace model.events.local;

/// <summary>A temporary discount on a pack of the shop.</summary>
[MessagePackObject]
public sealed class BankEventModel : BaseLocalEventModel
{
    /// <summary>The store's product.</summary>
    [Key(20)] public string packId = "";

    /// <summary>Displayed percentage.</summary>
    [Key(21)] public int Discount;

    /// <summary>The pack for that product. Set when the sale begins.</summary>
    [IgnoreMember, JsonIgnore] public BankGoods? bankGood;
}

/// <summary>The player's record of the sale. It ends when the pack is bought.</summary>
public sealed class BankEventData : ActiveLocalEventBase<BankEventModel>, IContainsEventIdRewardItem
{
    public BankEventData() { }

    public BankEventData(BankEventModel model) : base(model) { }

    public event Action? SuccessBuy;

    public void Process(string packId) => SuccessBuy?.Invoke();
}
