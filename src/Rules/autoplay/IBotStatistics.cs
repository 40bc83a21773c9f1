using match3.model;

namespace match3.rules.autoplay;

/// <summary>Receives reports of bots, from all their threads.</summary>
public interface IBotStatistics
{
    void SendActionsEvent(string name, string action, int int1, int int2, int int3, string str1, string str2);

    /// <param name="levelEventType">start, win or lose.</param>
    /// <param name="movesCount">The level's own moves.</param>
    void SendBotEvent(string levelEventType, LevelData levelData, int movesCount);
}
