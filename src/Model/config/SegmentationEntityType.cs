namespace model.config;

/// <summary>The features with segments. Those with the name of a <see cref="CONFIG"/> have a configuration for each segment.</summary>
public enum SegmentationEntityType
{
    levels = 0,
    advertising = 1,
    events = 2,
    Quit = 3,
    level_difficult = 4,
    balance = 5,
    bank = 6,
    Food = 7,
    Narrative = 8,
    notifications = 9,
    player_form = 10,
    match3 = 11,
    Ruler = 12,
    SkillEvent = 13,
    BankOffer = 14,
    daily_quests = 15,
    battle_pass = 16,
    local_events = 17,
    local_events_id = 18,
    events_announce = 19,
    rate_us = 20,
    questinary = 21,
    global_runtime = 22,
    SecretRoom = 23,
}
