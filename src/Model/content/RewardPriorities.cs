/*
 * Holds the reward orders that the sorters of this namespace read, and sets that single out some
 * reward kinds. In a list the position is the rank, so moving an entry changes the sorted order.
 */
using model.config;
using model.content.boosters;

namespace model.content;

/// <summary>The order and the appearance of rewards.</summary>
public static class RewardPriorities
{
    public static readonly IReadOnlyList<RewardType> MAIN_REWARD_PRIORITIES =
    [
        RewardType.golden_frame, RewardType.max_lives, RewardType.user_icon, RewardType.only_visual_item, RewardType.hub_keys,
        RewardType.battle_pass_item, RewardType.collectible_x_card,
    ];

    public static readonly IReadOnlyList<RewardType> ADDITIONAL_REWARD_PRIORITIES =
    [
        RewardType.money, RewardType.endlessStart_Booster, RewardType.collectible, RewardType.booster, RewardType.start_booster,
        RewardType.endlessLive,
    ];

    public static readonly IReadOnlyList<TYPE> START_BOOSTERS_PRIORITIES = [TYPE.BOOSTER_1, TYPE.BOOSTER_2, TYPE.BOOSTER_3];
    public static readonly IReadOnlyList<TYPE> GAME_FIELD_BOOSTERS_PRIORITIES = [TYPE.BOOSTER_1, TYPE.BOOSTER_2, TYPE.BOOSTER_3];

    /// <summary>
    /// Built from the list above, which has to stay earlier in the class: static fields initialise
    /// in textual order, and ToHashSet would throw on a list that is still null.
    /// </summary>
    public static readonly IReadOnlySet<RewardType> MAIN_REWARDS = MAIN_REWARD_PRIORITIES.ToHashSet();
    public static readonly IReadOnlySet<RewardType> DONT_SHOW_IN_TOOLTIP = new HashSet<RewardType> { RewardType.only_visual_item };

    public static readonly IReadOnlySet<RewardType> MAIN_REWARDS_NEED_SHOW_COUNT =
        new HashSet<RewardType> { RewardType.hub_keys, RewardType.collectible_x_card, RewardType.battle_pass_item };
}
