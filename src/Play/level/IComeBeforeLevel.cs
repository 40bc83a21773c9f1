namespace level;

/// <summary>A game between levels.</summary>
public interface IComeBeforeLevel
{
    /// <summary>Whether it is played before the next level.</summary>
    bool HasActiveMiniGame();

    void OpenStartWindow();
}
