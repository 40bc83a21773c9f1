using match3.model;

namespace match3.rules;

/// <summary>How the board of a game on the screen runs: on a worker thread, from an input until nothing moves.</summary>
partial class GameFieldLogicCore
{
    // Guards the inputs and the start and end of a run; never taken together with the field lock.
    readonly Lock _inputLock = new();

    readonly List<GameFieldStatesResultData> _inputs = [];
    volatile StateMachineStatus _stateMachineStatus;

    // A run that was still in a step when its attempt ended must not touch the next one.
    volatile int _attempt;

    /// <summary>Nothing moves.</summary>
    public bool FieldIsStatic() => _stateMachineStatus == StateMachineStatus.Off;

    /// <summary>Takes the work that does not come from the board itself: the player's inputs, magic time.</summary>
    public void MakeInput(GameFieldStatesResultData fork)
    {
        if (FrameClock == null)
        {
            AddInput(fork, Time + AutoplayMoveDelay);
            return;
        }

        Log(0, $"MakeInput {fork}");
        var starts = false;
        var refused = false;
        lock (_inputLock)
        {
            if (_stateMachineStatus == StateMachineStatus.Off)
            {
                _stateMachineStatus = StateMachineStatus.Passive;
                starts = true;
            }
            // A board in motion cannot be shaken.
            else if (fork.state == _reshuffleState) refused = true;
            else _inputs.Add(fork);
        }

        if (refused)
        {
            RefuseInput(fork);
            Release(fork);
        }
        if (!starts) return;

        lock (_fieldLock) AddInput(fork, ActualTime);
        var attempt = _attempt;
        _ = FrameClock.Run(() => RunStateLoop(attempt));
    }

    void AddInput(GameFieldStatesResultData fork, double time)
    {
        fork.time = time;
        _statesResults.Add(fork);
        // After a reshuffle the board starts to move by itself.
        if (_stateMachineStatus != StateMachineStatus.Active && fork.state != _reshuffleState) StartGlobalStates(time);
    }

    bool AcceptsInput(GameFieldStatesResultData fork) =>
        GameEndResult == LevelData.END_RESON.NONE && (fork.activatedBooster != BoosterType.NONE || HasMoveLeft);

    /// <summary>The screen that offered a booster waits for an answer.</summary>
    void RefuseInput(GameFieldStatesResultData fork)
    {
        if (fork.activatedBooster == BoosterType.BOOSTER_3) LogicController?.UseShakerCallback(false);
        else if (fork.activatedBooster != BoosterType.NONE) Effects?.UseBoosterCallback(fork.startIndex, fork.activatedBooster, false);
        fork.startIndex = fork.endIndex = -1;
        fork.activatedBooster = BoosterType.NONE;
    }

    /// <summary>Reshuffles a resting board on which the player has no move, at the start of play or after bought moves.</summary>
    public void ReshuffleIfStuck()
    {
        lock (_fieldLock)
            if (!FieldIsStatic() || !IsStuck())
                return;
        MakeInput(GetResultFromPool(_reshuffleState));
    }

    async Task RunStateLoop(int attempt)
    {
        Log(0, $"RunStateLoop in thread {Environment.CurrentManagedThreadId}");
        var inputs = new List<GameFieldStatesResultData>();
        try
        {
            while (TakeInputs(attempt, inputs))
            {
                var wait = RunDueFork(attempt, inputs);
                if (wait > 0) await FrameClock!.DelayWork(Math.Min(wait, Settings.StateLoopInterval));
            }
        }
        catch (OperationCanceledException)
        {
            Log(0, "State loop canceled");
            return;
        }

        lock (_fieldLock)
        {
            if (attempt != _attempt) return;
            UpdateMoveStatistics(false);
        }
        StateLoopFinished?.Invoke();
    }

    /// <summary>Answers false when there is nothing left to do, and the run is over.</summary>
    bool TakeInputs(int attempt, List<GameFieldStatesResultData> inputs)
    {
        lock (_inputLock)
        {
            if (attempt != _attempt) return false;

            // Inputs wait for a reshuffle to end; those that came while the board was coming to rest start it anew.
            if (_stateMachineStatus == StateMachineStatus.Active || _statesResults.Count == 0)
            {
                inputs.AddRange(_inputs);
                _inputs.Clear();
            }
            if (inputs.Count > 0 || _statesResults.Count > 0) return true;
            _stateMachineStatus = StateMachineStatus.Off;
            return false;
        }
    }

    /// <summary>Runs the next fork if it is due; otherwise answers the seconds until then.</summary>
    float RunDueFork(int attempt, List<GameFieldStatesResultData> inputs)
    {
        lock (_fieldLock)
        {
            if (attempt != _attempt) return 0;

            foreach (var input in inputs) AddInput(input, ActualTime);
            inputs.Clear();

            var fork = NextFork();
            var wait = (float)(fork.time - ActualTime);
            if (wait > 0)
            {
                if (wait > 1 || LogLevel >= 4)
                    Log(1, $"RunStateLoop waiting next fork {fork.time:F2}s delay {wait:F3}s, fork: {fork}");
                return wait;
            }
            try
            {
                RunFork(fork);
            }
            catch (Exception failure)
            {
                Recover(failure);
            }
            return 0;
        }
    }

    public void PauseGame(bool pause) => FrameClock?.Pause(pause);

    /// <summary>Stops the board for good, even in the middle of a cascade.</summary>
    public void StopGame() => FrameClock?.Disable();

    public void SetTimeScale(float timeScale) => FrameClock?.SetTimeScale(timeScale);
}
