using MessagePack;
using model.config;
using model.content.boosters;
using model.user;

namespace model.content;

/// <summary>Minutes during which a start booster costs nothing.</summary>
[MessagePackObject]
public sealed class EndlessStartBoosterRewardItem : RewardItem
{
    [Key(1)] public TYPE boosterType;
    [Key(2)] public int value;
    [Key(3)] public bool isView = true;

    protected override int Amount { get => this.value; set => this.value = value; }
    protected override bool Shown { get => isView; set => isView = value; }
    protected override object? Detail => boosterType;

    public override void Apply(UserData user, RewardSource source, IGameRoot game)
    {
        foreach (var stock in user.start_boosters.Where(stock => stock.type == boosterType)) stock.AddEndlessTimeMinutes(value, source);
    }

    public override void ApplyVisitor(IRewardVisitor visitor) => visitor.Visit(this);
}
