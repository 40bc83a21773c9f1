using MessagePack;
using model.content.boosters;

namespace model.content;

/// <summary>Boosters of one kind: a number of them, or a time during which they are free.</summary>
public abstract class BoosterRewardItem : RewardItem
{
    [Key(1)] public TYPE boosterType;
    [Key(2)] public int value;
    [Key(3)] public bool isView = true;

    protected override int Amount { get => this.value; set => this.value = value; }
    protected override bool Shown { get => isView; set => isView = value; }
    protected override object? Detail => boosterType;
}
