/*
 * Adds start boosters of one type to the player's stock.
 */
using MessagePack;
using model.config;
using model.content.boosters;
using model.user;

namespace model.content;

/// <summary>Boosters to start a level with.</summary>
[MessagePackObject]
public sealed class StartBoosterRewardItem : BoosterRewardItem, IHaveTYPEReward
{
    TYPE IHaveTYPEReward.BoosterType => boosterType;

    public override void Apply(UserData user, RewardSource source, IGameRoot game)
    {
        // Raises each stock entry of this type. If the player has no such entry, nothing is added
        // and none is created.
        foreach (var stock in user.start_boosters.Where(stock => stock.type == boosterType)) stock.value += value;
    }

    public override void ApplyVisitor(IRewardVisitor visitor) => visitor.Visit(this);
}
