namespace model.user;

/// <summary>Progress in the series of which a player gets one level a day.</summary>
public sealed class DailyLevelsData
{
    public int currentLevelIndex;

    /// <summary>The day of the last completed or skipped level.</summary>
    public int lastDay;

    /// <summary>Levels skipped in a row.</summary>
    public int skipCount;
}
