/*
 * Unlocks a profile icon through the game's Rewards, without using the user or source passed to
 * Apply.
 */
using MessagePack;
using model.config;
using model.user;

namespace model.content;

/// <summary>A picture for the player.</summary>
[MessagePackObject]
public sealed class UserIconRewardItem : RewardItem
{
    [Key(1)] public string iconId = "";
    [Key(2)] public bool isView = true;

    /// <summary>
    /// Has no stored field behind it, so it is 0 until a caller sets it.
    /// </summary>
    protected override int Amount { get; set; }
    protected override bool Shown { get => isView; set => isView = value; }
    protected override object? Detail => iconId;

    public override void Apply(UserData user, RewardSource source, IGameRoot game) => game.Rewards.OpenProfileIcon(iconId);

    public override void ApplyVisitor(IRewardVisitor visitor) => visitor.Visit(this);
}
