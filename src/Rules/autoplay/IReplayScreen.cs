using match3.model;

namespace match3.rules.autoplay;

/// <summary>The screen of a level as a replay needs it.</summary>
public interface IReplayScreen : IGameFieldLogicController
{
    GameFieldTimeController GetTimeController();

    void Log(int level, string message);
    void LogError(string message);

    /// <summary>Logs a frame that took long when the game was played.</summary>
    void LogFrame(float time, float deltaTime);

    void ReplayFinished();

    /// <summary>Shows the same level from its start.</summary>
    void Restart();
}
