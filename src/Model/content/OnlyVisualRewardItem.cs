using MessagePack;
using model.config;
using model.user;

namespace model.content;

/// <summary>An item that is only shown. The code that shows it also gives the real reward.</summary>
[MessagePackObject]
public sealed class OnlyVisualRewardItem : RewardItem
{
    [Key(1)] public string spriteName = "";
    [Key(2)] public ResourceGroup resourceGroup;
    [Key(3)] public RewardSpriteType rewardSpriteType;

    protected override int Amount { get; set; } = 1;
    protected override bool Shown { get; set; } = true;

    public override void Apply(UserData user, RewardSource source, IGameRoot game) { }

    public override void ApplyVisitor(IRewardVisitor visitor) => visitor.Visit(this);
}
