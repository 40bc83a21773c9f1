using match3.model;
using model.config;
using model.content;

namespace model.user;

/// <summary>A won level whose celebration has not ended. If the game is killed in the meantime, the next start counts the win.</summary>
public sealed class CelebratedWin
{
    /// <summary>The place from which the player came, because it determines the series of levels.</summary>
    public Scene place;

    /// <summary>Server time of the last goal, in milliseconds; 0 in states from older versions. The win counts for the events that were running then.</summary>
    public long time;

    /// <summary>The multiplier of event points during the level.</summary>
    public int multiplier = 1;

    /// <summary>Moves that were left; null in states from older versions.</summary>
    public int? movesLeft;

    public RewardModel reward = new();

    /// <summary>What the player has collected for events and daily tasks.</summary>
    public Dictionary<LevelData.AdditionalGoalType, int> collected = [];
}
