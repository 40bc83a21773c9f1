using MessagePack;

namespace model.content;

[MessagePackObject]
public sealed class StarsRewardItem : RewardItem
{
    [Key(1)] public int stars;
    [Key(2)] public bool isView = true;

    protected override int Amount { get => stars; set => stars = value; }
    protected override bool Shown { get => isView; set => isView = value; }
}
