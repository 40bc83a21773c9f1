namespace model.user;

/// <summary>A series of levels with its own progress.</summary>
public interface ICustomUserGameData
{
    int MaxCompletedMatch3Level { get; set; }
    int Quantity { get; set; }
    int LevelAttempt { get; set; }

    int GetNextLevelIdent();
    int GetNextLevel();
    string GetLevelName();

    /// <summary>Called when the player leaves the series.</summary>
    void ResetGameData();
}
