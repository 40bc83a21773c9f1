using match3.model;

namespace analytics;

/// <summary>The first run of an installation.</summary>
public sealed class StatisticEventInstall() : BaseStatisticEvent("install");

/// <summary>A request to delete the player's data.</summary>
public sealed class StatisticEventDeleteUser() : BaseStatisticEvent("deleted_user")
{
    /// <summary>1 if the player has signed out on this computer, and may continue on others.</summary>
    public int signed_out;
}

/// <summary>A message to the developers.</summary>
public sealed class StatisticEventMessage(string eventType) : BaseStatisticEvent(eventType)
{
    public string message = "";
}

/// <summary>Reports that the player has begun to play.</summary>
public sealed class StatisticEventEnter() : ExtendedStatisticEvent("enter")
{
    public int enter_number;
    public string device_locale = "";
    public int sound_state, music_state;

    /// <summary>Milliseconds.</summary>
    public long loading_duration;

    public string game_locale = "";
}

/// <summary>A category and an action. The meaning of numbers and texts depends on them.</summary>
public sealed class StatisticEventActions() : ExtendedStatisticEvent("actions")
{
    public string level_key = ProjectStatisticController.NoKey;
    public string action = "";
    public int attempts;
    public string name = "";
    public int[] @int = new int[12];
    public string[] str = [.. Enumerable.Repeat("", 12)];
}

/// <summary>An attempt at a level begins or ends.</summary>
public class StatisticEventLevel() : ExtendedStatisticEventWithLevelData("level")
{
    public string action_type = "", level_name = "";
    public int plan_difficulty;
}

/// <summary>A level that a bot plays instead of the player.</summary>
sealed class StatisticEventBotLevel(LevelData level, int moves) : StatisticEventLevel
{
    internal LevelData Level => level;
    internal int Moves => moves;
}

/// <summary>A booster was used on the board.</summary>
public sealed class StatisticEventBoosterUsage() : ExtendedStatisticEventWithLevelData("boosterusage")
{
    public string booster_id = "";
}

public sealed class StatisticEventQuest() : ExtendedStatisticEvent("quests")
{
    public string name = "", action = "";
    public int price, reward_hard;
    public int[] reward_booster_ = new int[5], reward_start_booster_ = new int[3];
}

/// <summary>A purchase with the game's own currency.</summary>
public sealed class StatisticEventVirtualPurchase() : ExtendedStatisticEventWithLevelData("virtualpurchase")
{
    public string type = "", subtype = "";
    public int value;
}

/// <summary>A purchase with real money.</summary>
public class StatisticEventRealPurchase(string eventType = "realpurchase") : ExtendedStatisticEventWithLevelData(eventType)
{
    public string goods_id = "", internal_id = "";
    public float value;
    public string currency = "";
    public int received_cash, statistic_price;
}

/// <summary>The same purchase with the store's identifiers. It is sent only to the server, which checks it with the store.</summary>
public sealed class StatisticEventValidatePurchase() : StatisticEventRealPurchase("validate")
{
    public int validate_state;
    public string receipt = "", adid = "", gps_adid = "";
    public int api_level;
    public string stripe_id = "";
}
