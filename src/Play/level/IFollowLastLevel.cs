namespace level;

/// <summary>Provides the content after the end of the main series.</summary>
public interface IFollowLastLevel
{
    bool AreLevelsDone { get; }

    /// <summary>Called when the player wants to play but has completed all levels.</summary>
    void ShowLevelsCompletedWindow();
}
