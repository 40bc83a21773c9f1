using MessagePack;
using model.config;
using model.content;
using model.user;

namespace spares.records;

/// <summary>Something paid for in an event of a certain kind, which handles it. Currently unused in records.</summary>
public abstract class EventRewardItem : RewardItem
{
    [Key(1)] public int value;
    [Key(2)] public string eventId = "";
    [Key(3)] public bool isView;

    /// <summary>Empty for events that sell only one thing.</summary>
    protected virtual string Pack => "";

    protected override int Amount { get => value; set => this.value = value; }
    protected override bool Shown { get => isView; set => isView = value; }
    protected override object? Detail => eventId;

    public override void Apply(UserData user, RewardSource source, IGameRoot game) => game.Rewards.FindEvent(eventId)?.Process(Pack);
}

[MessagePackObject]
public sealed class BankEventRewardItem : EventRewardItem;

/// <summary>The same for events that sell several packs.</summary>
public abstract class EventPackRewardItem : EventRewardItem
{
    [Key(4)] public string packId = "";

    protected override string Pack => packId;
}

[MessagePackObject]
public sealed class MoneyboxEventRewardItem : EventPackRewardItem;

[MessagePackObject]
public sealed class EndlessSaleRewardItem : EventPackRewardItem;

[MessagePackObject]
public sealed class QuitSaleRewardItem : EventPackRewardItem;
