namespace model.user;

/// <summary>A series of levels that keeps its own progress.</summary>
public interface ICustomUserGameData
{
    int MaxCompletedMatch3Level { get; set; }
    int Quantity { get; set; }
    int LevelAttempt { get; set; }

    int GetNextLevelIdent();
    int GetNextLevel();
    string GetLevelName();

    /// <summary>The series is no longer the one being played.</summary>
    void ResetGameData();
}
