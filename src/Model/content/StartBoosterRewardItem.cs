using MessagePack;
using model.content.boosters;

namespace model.content;

/// <summary>Boosters to start a level with.</summary>
[MessagePackObject]
public sealed class StartBoosterRewardItem : RewardItem, IHaveTYPEReward
{
    [Key(1)] public TYPE boosterType;
    [Key(2)] public int value;
    [Key(3)] public bool isView = true;

    protected override int Amount { get => this.value; set => this.value = value; }
    protected override bool Shown { get => isView; set => isView = value; }
    protected override object? Detail => boosterType;

    TYPE IHaveTYPEReward.BoosterType => boosterType;
}
