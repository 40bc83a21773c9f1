/*
 * Raises the player's stock of one type of board booster by the inherited value.
 */
using MessagePack;
using model.config;
using model.content.boosters;
using model.user;

namespace model.content;

/// <summary>Boosters for use on the board.</summary>
[MessagePackObject]
public sealed class GamefieldBoosterRewardItem : BoosterRewardItem, IHaveTYPEReward
{
    /// <summary>
    /// Explicit, so it can be read only through the interface.
    /// </summary>
    TYPE IHaveTYPEReward.BoosterType => boosterType;

    public override void Apply(UserData user, RewardSource source, IGameRoot game)
    {
        // With 3 in stock and a value of 2, the stock becomes 5; without a matching stock nothing
        // is added.
        foreach (var stock in user.boosters.Where(stock => stock.type == boosterType)) stock.value += value;
    }

    public override void ApplyVisitor(IRewardVisitor visitor) => visitor.Visit(this);
}
