namespace level;

/// <summary>A place with levels of its own, which has a say in whether they begin.</summary>
public interface ICustomStartLevelChecker
{
    bool CanStartLevel();

    /// <summary>Called instead of opening a level that must not begin.</summary>
    void CantStartLevelLogic();

    /// <summary>Called when all levels are done.</summary>
    void OutOfLevels();
}
