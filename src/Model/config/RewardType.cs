namespace model.config;

/// <summary>The kinds of rewards. Records and players' states store the numbers; texts and statistics use the names.</summary>
public enum RewardType
{
    none = 0,
    stars = 1,
    money = 2,
    booster = 3,
    start_booster = 4,
    endlessLive = 5,
    endlessStart_Booster = 6,
    moves = 7,
    energy = 8,
    golden_frame = 9,
    max_lives = 10,
    battle_pass = 11,
    collectible = 16,
    collectible_x_card = 17,
    user_icon = 19,
    daily_quests_coefficient = 20,
    hub_keys = 21,
    battle_pass_item = 23,
    only_visual_item = 24,
    rewards_multiplier = 25,
    clan_reward = 26,
    skill_level = 27,
    life = 28,
    event_id = 29,
    levelcap_crowns = 30,
}
