namespace model.user;

/// <summary>Progress in the series with one level per day.</summary>
public sealed class DailyLevelsData
{
    public int currentLevelIndex;

    /// <summary>The day of the last completed or skipped level.</summary>
    public int lastDay;

    /// <summary>Number of consecutive skipped levels.</summary>
    public int skipCount;
}
