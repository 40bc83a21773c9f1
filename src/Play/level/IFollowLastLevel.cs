namespace level;

/// <summary>What there is to play when the main series is over.</summary>
public interface IFollowLastLevel
{
    bool AreLevelsDone { get; }

    /// <summary>The player wants to play, and the world has no level left for him.</summary>
    void ShowLevelsCompletedWindow();
}
