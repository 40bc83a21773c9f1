namespace analytics;

/// <summary>The first run of an installation.</summary>
public sealed class StatisticEventInstall() : BaseStatisticEvent("install");

/// <summary>The player wants to be forgotten.</summary>
public sealed class StatisticEventDeleteUser() : BaseStatisticEvent("deleted_user");

/// <summary>A session begins.</summary>
public sealed class StatisticEventEnter() : ExtendedStatisticEvent("enter")
{
    public int enter_number;
    public string device_locale = "";
    public int sound_state, music_state;

    /// <summary>Milliseconds.</summary>
    public long loading_duration;

    public string game_locale = "";
}

/// <summary>A category and an action; the place that reports them chooses what the numbers and texts mean.</summary>
public sealed class StatisticEventActions() : ExtendedStatisticEvent("actions")
{
    public string level_key = ProjectStatisticController.NoKey;
    public string action = "";
    public int attempts;
    public string name = "";
    public int[] @int = new int[12];
    public string[] str = [.. Enumerable.Repeat("", 12)];
}
