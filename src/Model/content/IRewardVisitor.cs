/*
 * Lets code treat reward items by class without type checks: an item's ApplyVisitor calls Visit
 * with itself, and the overload is chosen at compile time.
 */
namespace model.content;

/// <summary>Treats some kinds of rewards individually, and all others alike.</summary>
public interface IRewardVisitor
{
    void Visit(MoneyRewardItem reward);
    void Visit(GamefieldBoosterRewardItem reward);
    void Visit(StartBoosterRewardItem reward);
    void Visit(EndlessStartBoosterRewardItem reward);
    void Visit(GoldenFrameRewardItem reward);
    /// <summary>
    /// Receives the items whose class keeps the base ApplyVisitor, such as HubKeysRewardItem.
    /// </summary>
    void Visit(IReward reward);
    void Visit(BattlePassItemRewardItem reward);
    void Visit(OnlyVisualRewardItem reward);
    void Visit(RewardsMultiplierRewardItem reward);
    void Visit(UserIconRewardItem reward);
    void Visit(MaxLivesRewardItem reward);
    void Visit(SkillLevelRewardItem reward);
    void Visit(ClanRewardItem reward);
}
