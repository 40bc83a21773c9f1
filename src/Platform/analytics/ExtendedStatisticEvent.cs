namespace analytics;

/// <summary>An event that also contains the player's progress and possessions.</summary>
public abstract class ExtendedStatisticEvent(string eventType) : BaseStatisticEvent(eventType)
{
    public int completed_lvls, completed_quests;
    public string level_thread = "";
    public int level_pack, level_number;

    /// <summary>Whole days since the install.</summary>
    public int lt;

    public int meta_level;
    public long ltv;
    public int transactions, transactions_hard, hard;

    /// <summary>Milliseconds.</summary>
    public long session_duration;

    public int lives;
    public int[] booster_ = new int[3], start_booster_ = new int[3];
    public int progress_bar_length, progress_bar_current;
    public int stars;

    /// <summary>Remaining milliseconds of unlimited lives.</summary>
    public long infinite_lives;

    public int multiplier, multiplier_time;
}

/// <summary>An event that also contains the progress of the attempt at a level.</summary>
public abstract class ExtendedStatisticEventWithLevelData(string eventType) : ExtendedStatisticEvent(eventType)
{
    public string level_key = ProjectStatisticController.NoKey;
    public int attempts, planned_moves;

    /// <summary>Number of moves left.</summary>
    public int spend_moves;

    public string[] target_name_ = ["", "", "", ""];
    public int[] plan_target_ = new int[4], fact_target_ = new int[4];

    /// <summary>Seconds since the attempt began.</summary>
    public long level_timer;

    public int start_booster_1_used, start_booster_2_used, start_booster_3_used;
    public int reshuffle_count, is_bonus, level_version, is_lucky, is_lucky_purchase;
}
