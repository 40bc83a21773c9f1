using match3.model;
using StateMachineStatus = match3.rules.GameFieldLogicCore.StateMachineStatus;

namespace match3.rules.turn;

/// <summary>
/// Runs a board. With a screen, it uses a worker thread from an input until nothing moves. A headless board runs on the caller's thread without
/// waiting.
/// </summary>
sealed class GameFieldWorker(GameFieldLogicCore core, GameFieldStates states, StateLoop loop, ForkQueue forks)
{
    /// <summary>Logic seconds that a bot waits before each move.</summary>
    const float AutoplayMoveDelay = 0.3f;

    // Protects the inputs, and the start and end of a run. Never locked together with the field lock.
    readonly Lock _inputLock = new();

    readonly List<GameFieldStatesResultData> _inputs = [];
    volatile int _attempt;

    /// <summary>Protects the board. Each step holds it from beginning to end.</summary>
    public Lock FieldLock { get; } = new();

    /// <summary>Number of the attempt, so that a step that outlives its attempt does not affect the next one.</summary>
    public int Attempt => _attempt;

    /// <summary>Ends the attempt, even in the middle of a step.</summary>
    /// <param name="clean">Prepares the board for the next attempt.</param>
    public void EndAttempt(Action clean)
    {
        lock (FieldLock)
        {
            _attempt++;
            clean();
        }
        lock (_inputLock)
        {
            _inputs.Clear();
            loop.Status = StateMachineStatus.Off;
        }
    }

    /// <summary>Adds work that does not come from the board itself: the player's inputs, and magic time.</summary>
    public void MakeInput(GameFieldStatesResultData fork)
    {
        if (core.FrameClock == null)
        {
            AddInput(fork, core.Time + AutoplayMoveDelay);
            return;
        }

        core.Log(0, $"MakeInput {fork}");
        var starts = false;
        var refused = false;
        lock (_inputLock)
        {
            if (loop.Status == StateMachineStatus.Off)
            {
                loop.Status = StateMachineStatus.Passive;
                starts = true;
            }
            // A board in motion cannot be shaken.
            else if (fork.state == states.Reshuffle) refused = true;
            else _inputs.Add(fork);
        }

        if (refused)
        {
            RefuseInput(fork);
            forks.Release(fork);
        }
        if (!starts) return;

        lock (FieldLock) AddInput(fork, core.ActualTime);
        var attempt = _attempt;
        _ = core.FrameClock.Run(() => RunStateLoop(attempt));
    }

    public bool AcceptsInput(GameFieldStatesResultData fork) =>
        core.GameEndResult == LevelData.END_RESON.NONE && (fork.activatedBooster != BoosterType.NONE || core.HasMoveLeft);

    /// <summary>Notifies the screen, which waits for an answer if the player has used a booster.</summary>
    public void RefuseInput(GameFieldStatesResultData fork)
    {
        if (fork.activatedBooster == BoosterType.BOOSTER_3) core.LogicController?.UseShakerCallback(false);
        else if (fork.activatedBooster != BoosterType.NONE) core.Effects?.Turns.UseBoosterCallback(fork.startIndex, fork.activatedBooster, false);
        fork.startIndex = fork.endIndex = -1;
        fork.activatedBooster = BoosterType.NONE;
    }

    /// <summary>Runs a headless board until the game has ended, the time is over, or no move is made on the resting board.</summary>
    public void RunHeadless(float timeLimit, CancellationToken cancelToken)
    {
        if (forks.IsEmpty && loop.IsStuck()) forks.Add(states.Reshuffle, core.Time);
        while (core.Time < timeLimit && !cancelToken.IsCancellationRequested)
        {
            if (forks.IsEmpty)
            {
                if (core.GameEndResult != LevelData.END_RESON.NONE) return;
                core.Attempt.UpdateStatistics(false);
                core.FinishStateLoop();
                if (forks.IsEmpty) return;
            }
            try
            {
                loop.Run(forks.Next);
            }
            catch (Exception failure) when (failure is not OperationCanceledException)
            {
                loop.Recover(failure);
            }
        }
    }

    void AddInput(GameFieldStatesResultData fork, double time)
    {
        forks.Add(fork, time);
        // After a reshuffle the board starts to move by itself.
        if (loop.Status != StateMachineStatus.Active && fork.state != states.Reshuffle) loop.Start(time);
    }

    async Task RunStateLoop(int attempt)
    {
        core.Log(0, $"RunStateLoop in thread {Environment.CurrentManagedThreadId}");
        var inputs = new List<GameFieldStatesResultData>();
        try
        {
            while (TakeInputs(attempt, inputs))
            {
                var wait = RunDueFork(attempt, inputs);
                if (wait > 0) await core.FrameClock!.DelayWork(Math.Min(wait, core.Settings.StateLoopInterval));
            }
        }
        catch (OperationCanceledException)
        {
            core.Log(0, "State loop canceled");
            return;
        }

        lock (FieldLock)
        {
            if (attempt != _attempt) return;
            core.Attempt.UpdateStatistics(false);
        }
        core.FinishStateLoop();
    }

    /// <summary>Returns false if nothing is left to do and the run is over.</summary>
    bool TakeInputs(int attempt, List<GameFieldStatesResultData> inputs)
    {
        lock (_inputLock)
        {
            if (attempt != _attempt) return false;

            // Inputs wait for a reshuffle to end. Those that arrive while the board comes to rest start it again.
            if (loop.Status == StateMachineStatus.Active || forks.IsEmpty)
            {
                inputs.AddRange(_inputs);
                _inputs.Clear();
            }
            if (inputs.Count > 0 || !forks.IsEmpty) return true;
            loop.Status = StateMachineStatus.Off;
            return false;
        }
    }

    /// <summary>Runs the next fork if it is due. Otherwise returns the seconds until then.</summary>
    float RunDueFork(int attempt, List<GameFieldStatesResultData> inputs)
    {
        lock (FieldLock)
        {
            if (attempt != _attempt) return 0;

            foreach (var input in inputs) AddInput(input, core.ActualTime);
            inputs.Clear();

            var fork = forks.Next;
            var wait = (float)(fork.time - core.ActualTime);
            if (wait > 0)
            {
                if (wait > 1 || core.LogLevel >= 4)
                    core.Log(1, $"RunStateLoop waiting next fork {fork.time:F2}s delay {wait:F3}s, fork: {fork}");
                return wait;
            }
            try
            {
                loop.Run(fork);
            }
            catch (Exception failure)
            {
                loop.Recover(failure);
            }
            return 0;
        }
    }
}
