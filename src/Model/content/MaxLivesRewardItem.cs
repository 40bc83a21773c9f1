/*
 * Raises the player's maximum of default lives by the stored amount when applied, without using
 * the source.
 */
using MessagePack;
using model.config;
using model.user;

namespace model.content;

/// <summary>Raises the maximum number of lives.</summary>
[MessagePackObject]
public sealed class MaxLivesRewardItem : RewardItem
{
    [Key(1)] public int value;
    [Key(2)] public MaxLifeReason reason;
    [Key(3)] public bool isView = true;

    protected override int Amount { get => this.value; set => this.value = value; }
    protected override bool Shown { get => isView; set => isView = value; }
    /// <summary>
    /// Becomes part of SubType, so items with different reasons stay separate when rewards are
    /// combined.
    /// </summary>
    protected override object? Detail => reason;

    public override void Apply(UserData user, RewardSource source, IGameRoot game) => user.additionalLives.AddToMaxCount(LifeDataType.Default, value);

    public override void ApplyVisitor(IRewardVisitor visitor) => visitor.Visit(this);
}
