using MessagePack;
using model.config;
using model.content;
using model.user;

namespace spares.records;

/// <summary>Represents a stage of a hub event. Only for display; the stage itself gives the reward.</summary>
[MessagePackObject]
public sealed class HubStageRewardItem : RewardItem
{
    [Key(1)] public int value;
    [Key(2)] public string stageId = "";
    [Key(3)] public bool isView;
    [Key(4)] public string eventId = "";

    protected override int Amount { get => value; set => this.value = value; }
    protected override bool Shown { get => isView; set => isView = value; }
    protected override object? Detail => stageId;

    public override void Apply(UserData user, RewardSource source, IGameRoot game) { }
}
