namespace level;

/// <summary>A place with its own levels, which can prevent their start.</summary>
public interface ICustomStartLevelChecker
{
    bool CanStartLevel();

    /// <summary>Called when a level must not start.</summary>
    void CantStartLevelLogic();

    /// <summary>Called when all levels are completed.</summary>
    void OutOfLevels();
}
