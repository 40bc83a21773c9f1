/*
 * Raises the player's SkillLevel in the new events by the stored value when the reward is applied.
 */
using MessagePack;
using model.config;
using model.user;

namespace model.content;

[MessagePackObject]
public sealed class SkillLevelRewardItem : RewardItem
{
    [Key(1)] public int value;
    /// <summary>
    /// Starts as false, so Shown is false until the data or a caller sets it.
    /// </summary>
    [Key(2)] public bool isView;

    protected override int Amount { get => this.value; set => this.value = value; }
    protected override bool Shown { get => isView; set => isView = value; }

    public override void Apply(UserData user, RewardSource source, IGameRoot game) => user.newEvents.SkillLevel += value;

    public override void ApplyVisitor(IRewardVisitor visitor) => visitor.Visit(this);
}
