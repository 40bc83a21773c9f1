/*
 * Carries a multiplier and its duration, and hands both to the player's multiplier data when the
 * reward is applied.
 */
using MessagePack;
using model.config;
using model.user;

namespace model.content;

/// <summary>Minutes during which won levels count more in events.</summary>
[MessagePackObject]
public sealed class RewardsMultiplierRewardItem : RewardItem
{
    [Key(1)] public int multiplier;
    [Key(2)] public int value;

    /// <summary>Stored, but always shown.</summary>
    [Key(3)] public bool isView;

    protected override int Amount { get => this.value; set => this.value = value; }
    /// <summary>
    /// Not backed by isView: it starts as true even if the stored isView is false.
    /// </summary>
    protected override bool Shown { get; set; } = true;

    public override void Apply(UserData user, RewardSource source, IGameRoot game) =>
        user.rewardsMultiplierUserData.Add(multiplier, value, source);

    public override void ApplyVisitor(IRewardVisitor visitor) => visitor.Visit(this);
}
