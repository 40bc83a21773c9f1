using core;
using match3.model;
using model.user;

namespace level.difficulty;

/// <summary>Follows the moves of every attempt at a level.</summary>
public abstract class AttemptFollower : BaseController, IDisposable
{
    readonly UserGameData _progress = SystemController.User.gameData!;
    LevelData? _level;

    protected AttemptFollower() => _progress.LevelAttemptsChanged += Begin;

    public void Dispose()
    {
        _progress.LevelAttemptsChanged -= Begin;
        StopFollowing();
    }

    /// <returns>Whether to follow the moves of the new attempt.</returns>
    protected abstract bool BeginAttempt(LevelData level);

    /// <param name="movesLeft">The number after a move, or after moves were added.</param>
    protected abstract void ChangeMoves(LevelData level, int movesLeft);

    protected void StopFollowing()
    {
        _level?.MovesCountChange -= ChangeMoves;
        _level = null;
    }

    /// <param name="attempts">0 if the level was won.</param>
    void Begin(int attempts)
    {
        StopFollowing();
        if (attempts == 0 || SystemController.User.LevelData is not { } level || !BeginAttempt(level)) return;
        _level = level;
        level.MovesCountChange += ChangeMoves;
    }

    void ChangeMoves(int movesLeft) => ChangeMoves(_level!, movesLeft);
}
