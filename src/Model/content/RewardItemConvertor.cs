/*
 * Chooses the class to create for each reward item read from JSON. The base converter gets the
 * name of the type field, and FindType maps its value to a class. RewardModel attaches this
 * converter to its list of rewards. MessagePack relies on the Union numbers of IReward instead, so
 * a new reward class needs an entry in both places.
 */
using model.config;

namespace model.content;

/// <summary>Reads the items of a reward by their type.</summary>
public sealed class RewardItemConvertor() : KindListConverter<IReward, RewardType>(nameof(RewardItem.type))
{
    /// <summary>
    /// The class must be the one callers expect for the kind, since RewardModel.GetRewardByType
    /// casts to it and throws otherwise.
    /// </summary>
    protected override Type? FindType(RewardType kind)
    {
        switch (kind)
        {
            // Gives null like an unknown kind, but without logging an error.
            case RewardType.none: return null;
            case RewardType.stars: return typeof(StarsRewardItem);
            case RewardType.money: return typeof(MoneyRewardItem);
            case RewardType.booster: return typeof(GamefieldBoosterRewardItem);
            case RewardType.start_booster: return typeof(StartBoosterRewardItem);
            case RewardType.endlessLive: return typeof(EndlessLiveRewardItem);
            case RewardType.endlessStart_Booster: return typeof(EndlessStartBoosterRewardItem);
            case RewardType.moves: return typeof(MovesRewardItem);
            case RewardType.energy: return typeof(EnergyRewardItem);
            case RewardType.golden_frame: return typeof(GoldenFrameRewardItem);
            case RewardType.max_lives: return typeof(MaxLivesRewardItem);
            case RewardType.battle_pass: return typeof(BattlePassRewardItem);
            case RewardType.collectible: return typeof(CollectibleRewardItem);
            case RewardType.collectible_x_card: return typeof(CollectibleXCardRewardItem);
            case RewardType.user_icon: return typeof(UserIconRewardItem);
            case RewardType.hub_keys: return typeof(HubKeysRewardItem);
            case RewardType.battle_pass_item: return typeof(BattlePassItemRewardItem);
            case RewardType.only_visual_item: return typeof(OnlyVisualRewardItem);
            case RewardType.rewards_multiplier: return typeof(RewardsMultiplierRewardItem);
            case RewardType.clan_reward: return typeof(ClanRewardItem);
            case RewardType.skill_level: return typeof(SkillLevelRewardItem);
            case RewardType.event_id: return typeof(EventIdRewardItem);
            case RewardType.levelcap_crowns: return typeof(LevelCapCrownsRewardItem);
            default:
                // Reached when a RewardType has no case above; it is logged here rather than
                // thrown.
                ModelLog.Error("Unexpected IReward type");
                return null;
        }
    }
}
