/*
 * Adds stars to the player's balance, either with the source of the reward or with a delay.
 */
using MessagePack;
using model.config;
using model.user;

namespace model.content;

[MessagePackObject]
public sealed class StarsRewardItem : RewardItem
{
    [Key(1)] public int stars;
    [Key(2)] public bool isView = true;

    protected override int Amount { get => stars; set => stars = value; }
    protected override bool Shown { get => isView; set => isView = value; }

    public override void Apply(UserData user, RewardSource source, IGameRoot game) => user.stars.Add(stars, source);
    /// <summary>
    /// Passes on the delay instead of a source; the amount added is the same.
    /// </summary>
    public override void Apply(UserData user, float delay, IGameRoot game) => user.stars.Add(stars, delay);
}
