using match3.model;
using model.config;
using model.content;

namespace level;

/// <summary>A feature that adds rewards to a won level.</summary>
public interface IPayForWin
{
    IEnumerable<IReward> GetRewardsForWin(LevelData level);
}

/// <summary>A feature with its own window between the celebration of a win and the reward.</summary>
public interface IHaveWinWindow
{
    /// <param name="next">Shows the reward, and hides the given window.</param>
    /// <returns>False if there is nothing to show after this level.</returns>
    bool TryShowWinWindow(LevelData level, Action<Window> next);
}
