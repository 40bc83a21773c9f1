using match3.model;
using match3.rules.states;

namespace match3.rules;

/// <summary>Runs the forks of the board in the order in which they are due.</summary>
partial class GameFieldLogicCore
{
    // Guards the status and the inputs; never taken together with the field lock.
    readonly Lock _inputLock = new();

    // Guards the board: the loop holds it for a whole step.
    readonly Lock _fieldLock = new();

    readonly List<GameFieldStatesResultData> _inputs = [];
    readonly List<GameFieldStatesResultData> _statesResults = [];
    StateMachineStatus _stateMachineStatus;
    bool _hadUserMove;

    /// <summary>Nothing moves.</summary>
    public bool FieldIsStatic() => _stateMachineStatus == StateMachineStatus.Off;

    /// <summary>A fresh fork for the state.</summary>
    public GameFieldStatesResultData GetResultFromPool(BaseState state)
    {
        var result = _resultsPool.GetResultFromPool();
        result.delays = _delays;
        result.state = state;
        return result;
    }

    /// <summary>Takes work that does not come from the board itself: the player's inputs, magic time.</summary>
    public void MakeInput(GameFieldStatesResultData fork) => throw new NotImplementedException();

    /// <summary>Whether everything else rests, so that waiting specials may go off together.</summary>
    public bool CanContinueDelayedActivation() => throw new NotImplementedException();

    /// <summary>Runs the board headless until the time limit, the end of the game or a move that is not made.</summary>
    public void RunAutoplay(float timeLimit, CancellationToken cancelToken) => StateLoopFinished?.Invoke();

    /// <summary>Answers <see cref="StateLoopFinished"/> of a headless board with the next move.</summary>
    public void MakeAutoplayMove(int from, int to) => throw new NotImplementedException();

    public void PauseGame(bool pause) => (TimeController as GameFieldTimeController)?.Pause(pause);

    public void StopGame() => (TimeController as GameFieldTimeController)?.Disable();

    public void SetTimeScale(float timeScale) => (TimeController as GameFieldTimeController)?.SetTimeScale(timeScale);
}
