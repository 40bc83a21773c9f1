namespace model.config;

/// <summary>The property of the player or the device to check.</summary>
public enum SegmentConditionType
{
    adgroup = 0,
    campaign = 1,
    af_status = 2,
    media_source = 3,

    /// <summary>Megabytes.</summary>
    graphics_memory_size = 4,

    /// <summary>Megabytes.</summary>
    system_memory_size = 5,

    processor_count = 6,

    /// <summary>Megahertz.</summary>
    processor_frequency = 7,

    payments_count = 8,

    /// <summary>The price paid most often.</summary>
    usual_payment_value = 9,

    /// <summary>Whole days since the player's last purchase.</summary>
    non_paying_period = 10,

    completed_level = 12,
    install_version = 13,
    max_purchase_value = 14,
    ruler_segment = 16,
    skill_segment = 17,
    daily_quests_segment = 18,
    day_without_purchase = 19,
    max_purchase_count = 20,
    day_without_max_value_purchase = 21,
    local_events_segment = 22,
    average_purchase = 23,
}

/// <summary>How the player's property is compared with the condition's value. All except the first and the last compare numbers.</summary>
public enum ComparisonType
{
    equal = 0,
    more = 1,
    moreOrEqual = 2,
    less = 3,
    lessOrEqual = 4,
    contains = 5,
}
