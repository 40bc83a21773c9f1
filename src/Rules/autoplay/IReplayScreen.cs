using match3.model;

namespace match3.rules.autoplay;

/// <summary>A screen on which a replay can be shown.</summary>
public interface IReplayScreen : IGameFieldLogicController
{
    GameFieldTimeController GetTimeController();

    void Log(int level, string message);
    void LogError(string message);

    /// <summary>Logs a slow frame of the recorded game.</summary>
    void LogFrame(float time, float deltaTime);

    void ReplayFinished();

    /// <summary>Restarts the level.</summary>
    void Restart();
}
