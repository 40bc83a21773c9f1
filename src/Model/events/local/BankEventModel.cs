using MessagePack;
using model.config;
using model.content;
using Newtonsoft.Json;

namespace model.events.local;

/// <summary>A pack of the bank that costs less for a while.</summary>
[MessagePackObject]
public sealed class BankEventModel : BaseLocalEventModel
{
    /// <summary>The pack, as the store calls it.</summary>
    [Key(20)] public string packId = "";

    /// <summary>In percent, as shown.</summary>
    [Key(21)] public int Discount;

    /// <summary>The pack itself, found when the sale begins.</summary>
    [IgnoreMember, JsonIgnore] public BankGoods? bankGood;
}

/// <summary>The player's record of the sale, which ends when the pack is bought.</summary>
public sealed class BankEventData : ActiveLocalEventBase<BankEventModel>, IContainsEventIdRewardItem
{
    public BankEventData() { }

    public BankEventData(BankEventModel model) : base(model) { }

    public event Action? SuccessBuy;

    public void Process(string packId) => SuccessBuy?.Invoke();
}
