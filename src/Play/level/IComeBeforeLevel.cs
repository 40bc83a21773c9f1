namespace level;

/// <summary>Something that is played between levels.</summary>
public interface IComeBeforeLevel
{
    /// <summary>It is played before the next level.</summary>
    bool HasActiveMiniGame();

    void OpenStartWindow();
}
