using match3.model;

namespace match3.rules;

/// <summary>How a headless board runs: on the caller's thread, from step to step without waiting.</summary>
partial class GameFieldLogicCore
{
    /// <summary>A headless player thinks for so long.</summary>
    const float AutoplayMoveDelay = 0.3f;

    /// <summary>
    /// Runs until the game has ended, the logic time reaches the limit, or <see cref="StateLoopFinished"/>, raised
    /// whenever the board rests, brings no move.
    /// </summary>
    public void RunAutoplay(float timeLimit, CancellationToken cancelToken = default)
    {
        Log(0, $"StartAutoplay in thread {Environment.CurrentManagedThreadId}");
        if (_statesResults.Count == 0 && IsStuck()) Fork(_reshuffleState, 0);
        while (Time < timeLimit && !cancelToken.IsCancellationRequested)
        {
            if (_statesResults.Count == 0)
            {
                if (GameEndResult != LevelData.END_RESON.NONE) return;
                UpdateMoveStatistics(false);
                StateLoopFinished?.Invoke();
                if (_statesResults.Count == 0) return;
            }
            try
            {
                RunFork(NextFork());
            }
            catch (Exception failure) when (failure is not OperationCanceledException)
            {
                Recover(failure);
            }
        }
    }

    public void MakeAutoplayMove(int from, int to) => CompleteInput(from, to, BoosterType.NONE);
}
