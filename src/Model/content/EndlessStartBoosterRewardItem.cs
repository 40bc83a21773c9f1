/*
 * Extends the free time of the player's start boosters of one type, with the inherited value
 * counted in minutes.
 */
using MessagePack;
using model.config;
using model.user;

namespace model.content;

/// <summary>Minutes during which a start booster is free.</summary>
[MessagePackObject]
public sealed class EndlessStartBoosterRewardItem : BoosterRewardItem
{
    public override void Apply(UserData user, RewardSource source, IGameRoot game)
    {
        // Each stock of the type gets the full time; without a match nothing happens.
        foreach (var stock in user.start_boosters.Where(stock => stock.type == boosterType)) stock.AddEndlessTimeMinutes(value, source);
    }

    public override void ApplyVisitor(IRewardVisitor visitor) => visitor.Visit(this);
}
