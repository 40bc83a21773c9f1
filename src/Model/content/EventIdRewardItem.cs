using MessagePack;
using model.config;
using model.events.hub;
using model.user;

namespace model.content;

/// <summary>A pack for a running event, which handles it. Episodes that can no longer be unlocked are replaced by keys.</summary>
[MessagePackObject]
public sealed class EventIdRewardItem : RewardItem
{
    [Key(1)] public int value;
    [Key(2)] public bool isView;
    [Key(3)] public string eventId = "";
    [Key(4)] public string packId = "";

    protected override int Amount { get => this.value; set => this.value = value; }
    protected override bool Shown { get => isView; set => isView = value; }
    protected override object? Detail => eventId;

    public override void Apply(UserData user, RewardSource source, IGameRoot game)
    {
        var running = game.Rewards.FindEvent(eventId);
        if (running == null || running is IActiveHubEvent known && known.IsUnlocked(packId)) user.HubEvents.GiveBack(packId);
        else running.Process(packId);
    }
}
