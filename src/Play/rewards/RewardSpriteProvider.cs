/*
 * Turns a reward into a picture by double dispatch. Get stores the wanted set and clears the last
 * result, ApplyVisitor calls back a Visit overload, and that overload stores its picture through
 * one of the Find methods. The two fields carry the state between these steps, and
 * RewardItemDatabase keeps one instance for its callers, so calls must not overlap.
 */
using core;
using engine.draw;
using model.config;
using model.content;

namespace rewards;

/// <summary>Finds the picture of a reward. Some, such as multipliers, have none.</summary>
public sealed class RewardSpriteProvider(RewardItemDatabase database) : BaseController, IRewardVisitor
{
    RewardSpriteType _set;
    Sprite? _found;

    public Sprite? Get(IReward reward, RewardSpriteType set)
    {
        (_set, _found) = (set, null);
        reward.ApplyVisitor(this);
        return _found;
    }

    void IRewardVisitor.Visit(MoneyRewardItem reward) =>
        Find(sprites => reward.reward is { } money ? sprites.MoneyTypeSprites.GetValueOrDefault(money.type) : null);

    void IRewardVisitor.Visit(GamefieldBoosterRewardItem reward) => Find(sprites => sprites.GameBoosterTypeSprites.GetValueOrDefault(reward.boosterType));
    void IRewardVisitor.Visit(StartBoosterRewardItem reward) => Find(sprites => sprites.StartTypeSprites.GetValueOrDefault(reward.boosterType));
    void IRewardVisitor.Visit(EndlessStartBoosterRewardItem reward) => Find(sprites => sprites.StartTypeSprites.GetValueOrDefault(reward.boosterType));
    void IRewardVisitor.Visit(IReward reward) => Find(reward.Type);
    void IRewardVisitor.Visit(GoldenFrameRewardItem reward) => Find("avatar_base", ResourceGroup.profile_icons);
    void IRewardVisitor.Visit(UserIconRewardItem reward) => Find(reward.iconId, ResourceGroup.profile_icons);
    void IRewardVisitor.Visit(MaxLivesRewardItem reward) => Find("8_lives_big_reward", ResourceGroup.gui_remote_rewards);

    /// <summary>Each season has its own medals.</summary>
    void IRewardVisitor.Visit(BattlePassItemRewardItem reward)
    {
        // Without an icon name nothing is looked up, and Get returns null.
        if (Features.Find<IHaveMedals>()?.MedalIcon is { Length: > 0 } image) Find(image, ResourceGroup.gui_remote_rewards);
    }

    void IRewardVisitor.Visit(OnlyVisualRewardItem reward)
    {
        if (reward.resourceGroup != ResourceGroup.none)
        {
            Find(reward.spriteName, reward.resourceGroup);
            return;
        }
        // Overrides the set that the caller asked for, so it must come before Find, which reads
        // it.
        _set = reward.rewardSpriteType;
        Find(reward.Type);
    }

    /// <summary>
    /// Left empty so that the null set by Get stands; RewardItemPresenter draws a sticker for
    /// multipliers instead.
    /// </summary>
    void IRewardVisitor.Visit(RewardsMultiplierRewardItem reward) { }
    void IRewardVisitor.Visit(SkillLevelRewardItem reward) { }
    void IRewardVisitor.Visit(ClanRewardItem reward) { }

    void Find(RewardType type) => Find(sprites => sprites.UniqueRewardTypeSprites.GetValueOrDefault(type));
    /// <summary>
    /// A null from look means that a set lacks the picture, which sends FindSprite on to the next
    /// set.
    /// </summary>
    void Find(Func<RewardSpritesContainer, Sprite?> look) => _found = database.FindSprite(_set, look);
    /// <summary>
    /// Ignores _set, as these pictures depend only on name and group.
    /// </summary>
    void Find(string name, ResourceGroup group) => _found = SystemController.ResourceManager.GetSpriteByName(name, group);
}
