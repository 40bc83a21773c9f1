/*
 * Hands the id of a clan reward to the game's reward service and leaves the player's own data
 * untouched.
 */
using MessagePack;
using model.config;
using model.user;

namespace model.content;

/// <summary>A reward for the whole clan.</summary>
[MessagePackObject]
public sealed class ClanRewardItem : RewardItem
{
    [Key(1)] public int rewardId;

    /// <summary>Stored, but never shown.</summary>
    [Key(2)] public bool isView;

    /// <summary>
    /// The amount is an id, not a quantity: adding to it would name another reward.
    /// </summary>
    protected override int Amount { get => rewardId; set => rewardId = value; }
    /// <summary>
    /// Not linked to isView, so a stored true has no effect here; it starts as false.
    /// </summary>
    protected override bool Shown { get; set; }

    public override void Apply(UserData user, RewardSource source, IGameRoot game) => game.Rewards.GiveClanReward(rewardId);

    public override void ApplyVisitor(IRewardVisitor visitor) => visitor.Visit(this);
}
