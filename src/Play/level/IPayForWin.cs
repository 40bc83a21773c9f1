using match3.model;
using model.config;
using model.content;

namespace level;

/// <summary>A feature that adds to what a won level pays.</summary>
public interface IPayForWin
{
    IEnumerable<IReward> GetRewardsForWin(LevelData level);
}

/// <summary>A feature with a window of its own between the celebration of a win and its reward.</summary>
public interface IHaveWinWindow
{
    /// <param name="next">Leads on to the reward, and hides the window.</param>
    /// <returns>False when there is nothing to show after this level.</returns>
    bool TryShowWinWindow(LevelData level, Action<Window> next);
}
