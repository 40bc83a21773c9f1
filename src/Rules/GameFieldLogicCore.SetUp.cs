using match3.model;
using match3.rules.autoplay;

namespace match3.rules;

/// <summary>Builds the board of an attempt from its level.</summary>
partial class GameFieldLogicCore
{
    /// <summary>Starts an attempt. The level, the tuning and the record stay the caller's.</summary>
    public void Init(LevelData levelData, Match3Levels? match3Levels, float timeScale, AutoplayRecord? autoplayRecord) => throw new NotImplementedException();

    /// <summary>Ends the attempt.</summary>
    public void Dispose() => throw new NotImplementedException();

    /// <summary>The cells for the boosters chosen before the level, best first.</summary>
    public List<int> StartBoostersAvailableIndexes(bool hasTutorial) => throw new NotImplementedException();

    /// <summary>Chooses the popcorn machine that takes the bags from now on.</summary>
    public void SetTargetPopcornMachine() => throw new NotImplementedException();

    /// <summary>Counts the mechanics of a level file.</summary>
    public static Dictionary<LevelData.Mechanics, int> GetMechanicsCountsOnFieldFromLevelData(LevelData levelData) => throw new NotImplementedException();
}
