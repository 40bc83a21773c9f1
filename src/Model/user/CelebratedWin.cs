using match3.model;
using model.config;
using model.content;

namespace model.user;

/// <summary>A won level whose celebration has not ended. If the game is killed in the meantime, the next start counts the win.</summary>
public sealed class CelebratedWin
{
    /// <summary>The place from which the player came, because it determines the series of levels.</summary>
    public Scene place;

    public RewardModel reward = new();

    /// <summary>What the player has collected for events and daily tasks.</summary>
    public Dictionary<LevelData.AdditionalGoalType, int> collected = [];
}
