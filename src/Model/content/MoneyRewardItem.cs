/*
 * Holds money as a reward item and adds it to the player's money, passing on either the source or
 * the delay.
 */
using MessagePack;
using model.config;
using model.user;

namespace model.content;

[MessagePackObject]
public sealed class MoneyRewardItem : RewardItem
{
    [Key(1)] public MoneyData? reward;
    [Key(2)] public bool isView = true;

    /// <summary>
    /// Applying an item without money data throws, although reading its Value gives 0.
    /// </summary>
    MoneyData Money => reward ?? throw new InvalidOperationException("The reward has no amount of money");

    protected override int Amount
    {
        get => reward?.Value ?? 0;
        set => (reward ??= new MoneyData(MoneyData.Types.Hard, 0)).Value = value;
    }

    protected override bool Shown { get => isView; set => isView = value; }

    public static MoneyRewardItem OfCoins(int count) => new() { type = RewardType.money, reward = new MoneyData(MoneyData.Types.Hard, count) };

    public override IReward Copy()
    {
        // The base copy still shares the MoneyData, so adding to the copy's Value would otherwise
        // change the configured reward.
        var copy = (MoneyRewardItem)base.Copy();
        if (reward != null) copy.reward = new MoneyData(reward.type, reward.Value);
        return copy;
    }

    public override void Apply(UserData user, RewardSource source, IGameRoot game) => user.money.Add(Money, source);
    /// <summary>
    /// Overridden because the base version would drop the delay.
    /// </summary>
    public override void Apply(UserData user, float delay, IGameRoot game) => user.money.Add(Money, delay);

    public override void ApplyVisitor(IRewardVisitor visitor) => visitor.Visit(this);
}
