using MessagePack;
using model.config;
using model.user;

namespace model.content;

/// <summary>What is paid for in an event of a certain kind, which knows what to do with it. No reward list of today holds one.</summary>
public abstract class EventRewardItem : RewardItem
{
    [Key(1)] public int value;
    [Key(2)] public string eventId = "";
    [Key(3)] public bool isView;

    /// <summary>Empty for events that sell one thing only.</summary>
    protected virtual string Pack => "";

    protected override int Amount { get => value; set => this.value = value; }
    protected override bool Shown { get => isView; set => isView = value; }
    protected override object? Detail => eventId;

    public override void Apply(UserData user, RewardSource source, IGameRoot game) => game.Rewards.FindEvent(eventId)?.Process(Pack);
}

[MessagePackObject]
public sealed class BankEventRewardItem : EventRewardItem;

/// <summary>The same where the event sells several packs.</summary>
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
