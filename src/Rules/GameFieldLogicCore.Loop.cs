using match3.model;
using match3.rules.search;
using match3.rules.states;

namespace match3.rules;

/// <summary>
/// Runs the forks of the board in the order in which they are due. Global states keep a fork each for as long as the
/// board moves; every other fork carries one piece of work through its states and ends.
/// </summary>
partial class GameFieldLogicCore
{
    // Guards the board: a step holds it from beginning to end.
    readonly Lock _fieldLock = new();

    readonly List<GameFieldStatesResultData> _statesResults = [];

    /// <summary>All work in flight.</summary>
    internal IReadOnlyList<GameFieldStatesResultData> Forks => _statesResults;

    bool _hadUserMove;
    int _changes;

    /// <summary>While it stays the same the board does, too, and what was found on it is still true.</summary>
    internal int Changes => _changes + _delays.Changes;

    internal void NoteChange() => _changes++;

    /// <summary>A fresh fork for the state.</summary>
    public GameFieldStatesResultData GetResultFromPool(BaseState state)
    {
        var result = _resultsPool.GetResultFromPool();
        result.delays = _delays;
        result.state = state;
        return result;
    }

    void Release(GameFieldStatesResultData fork)
    {
        fork.ClearDelays();
        _resultsPool.ReturnResultToPool(fork);
    }

    /// <summary>Appends a fork that is due after the delay.</summary>
    GameFieldStatesResultData Fork(BaseState state, float delay)
    {
        var fork = GetResultFromPool(state);
        fork.time = Time + delay;
        _statesResults.Add(fork);
        return fork;
    }

    void StartGlobalStates(double time)
    {
        Log(0, $"StartGlobalStates in thread {Environment.CurrentManagedThreadId}");
        _stateMachineStatus = StateMachineStatus.Active;
        Start(_fallState, true);
        Start(_automatchState, true);
        Start(_propellerState, false);
        Start(_delayedActivationState, false);
        if (HasExitMechanic) Start(_exitState, true);
        if (HasFloaterMechanic) Start(_floaterState, false);

        void Start(BaseState state, bool active)
        {
            // They run a little apart, always in this order.
            time += Settings.StateLoopDelayTolerance;
            var fork = GetResultFromPool(state);
            fork.time = time;
            state.results = fork;
            state.Active = active;
            _statesResults.Add(fork);
        }
    }

    void StopStateLoop()
    {
        Log(0, $"StopStateLoop in thread {Environment.CurrentManagedThreadId}");
        _hadUserMove = false;
        _movesReserved = 0;
        _stateMachineStatus = StateMachineStatus.Passive;
        _delays.Clear();
        NoteChange();
        foreach (var fork in _statesResults) Release(fork);
        _statesResults.Clear();
        foreach (var state in _states)
            if (state.Global)
                state.SoftReset();

        HasExitMechanic = HasExitMechanic && (IsWanted(GoalData.GOAL_TYPE.PENDANT, GameFieldChipData.TYPE.PENDANT)
            || IsWanted(GoalData.GOAL_TYPE.FISH, GameFieldChipData.TYPE.FISH)
            || Array.Exists(Cells, cell => cell is { type: GameFieldCellData.TYPE.PENDANT_BOX }));
        HasFloaterMechanic = HasFloaterMechanic && CountFieldChips(GameFieldChipData.TYPE.FLOATER, 0, true) > 0;
        HasOysterMechanic = HasOysterMechanic && IsWanted(GoalData.GOAL_TYPE.OYSTER, GameFieldChipData.TYPE.OYSTER);
    }

    bool IsWanted(GoalData.GOAL_TYPE goal, GameFieldChipData.TYPE type) =>
        GoalsController.GoalLeft(goal, 0) > 0 || CountFieldChips(type, 0, true) > 0;

    /// <summary>The fork that is due first; of equal ones the one that came first.</summary>
    GameFieldStatesResultData NextFork()
    {
        var next = _statesResults[0];
        foreach (var fork in _statesResults)
            if (fork.time < next.time)
                next = fork;
        return next;
    }

    void RunFork(GameFieldStatesResultData fork)
    {
        Time = fork.time;
        if (fork.started && !fork.state!.Global) NextState(fork);
        fork.started = true;

        var state = fork.state;
        if (state == null)
        {
            _statesResults.Remove(fork);
            Release(fork);
        }
        else
        {
            Results = fork;
            RunState(fork, state);
            Results = null;
            fork.time += state.Global ? GlobalStateInterval(state) : fork.MaxDelay();
        }
        CheckGlobalStatesActivity(state);
        CheckStateLoopEnd();
    }

    void NextState(GameFieldStatesResultData fork)
    {
        var state = fork.state;
        if (state == _reshuffleState && Reshuffler.succeed) StartGlobalStates(Time);

        fork.state = null;
        if (state == _inputState && fork.startIndex >= 0)
            fork.state = fork.startIndex == fork.endIndex || fork.specMerge ? _destroyState : _matcherState;
        else if (state == _matcherState && HasMatched(fork))
            fork.state = _destroyState;
    }

    static bool HasMatched(GameFieldStatesResultData fork) => fork.matchResult.Count > 0 || fork.triggeredSpecChips.Count > 0;

    void RunState(GameFieldStatesResultData fork, BaseState state)
    {
        _delays.ClearExpiredDelays(Time + Settings.StateLoopDelayTolerance);
        if (!state.Global) fork.ClearDelays();
        Log(state.Global ? 3 : 1, $"<b>RunState</b> {fork}");

        if (state == _inputState && !AcceptsInput(fork))
        {
            RefuseInput(fork);
            return;
        }
        state.Run(fork);
        // Pieces that fall keep cells busy, and rockets change nothing before they land. On a screen others reach for the board, too.
        if (FrameClock != null || state.Active && state != _fallState && state != _automatchState && state != _propellerState) _changes++;
        if (state == _reshuffleState) return;

        _reshuffleState.Allowed = true;
        if (state == _destroyState) _stata.FieldValues.Remove(MovesSpent);
        CheckUserMove();
        ForkFollowUps(fork, state);
    }

    float GlobalStateInterval(BaseState state) =>
        state == _fallState ? Settings.FallStateInterval
        : state == _automatchState ? Settings.AutomatchStateInterval
        : state == _propellerState ? Settings.PropellerStateInterval
        : state == _delayedActivationState ? Settings.DelayedActivationStateInterval
        : state == _exitState ? Settings.ExitStateInterval
        : Settings.FloaterStateInterval;

    /// <summary>Falling, cascades and exits stay awake together until the board has rested.</summary>
    void CheckGlobalStatesActivity(BaseState? state)
    {
        if (_stateMachineStatus != StateMachineStatus.Active) return;

        var horizon = Math.Min(_fallState.Time, _automatchState.Time - Match3Config.MatchAfterFallDelay);
        if (HasExitMechanic) horizon = Math.Min(horizon, _exitState.Time);
        var works = state is { Active: true } && (state == _fallState || state == _automatchState || state == _exitState);
        if (!works && _delays.MaxDelayUntil <= horizon - GameFieldConfig.ActivityCheckDelay) return;

        _fallState.Active = true;
        _automatchState.Active = true;
        _exitState.Active = HasExitMechanic;
        Log(4, $"CheckGlobalStatesActivity: {state?.Name} MaxDelayUntil {_delays.MaxDelayUntil:F2}, fall active {_fallState.Active} falling {_fallState.IsFalling}, automatch {_automatchState.Active}, exit {_exitState.Active}");
    }

    /// <summary>Whether everything else rests, so that waiting specials may go off together.</summary>
    public bool CanContinueDelayedActivation()
    {
        foreach (var fork in _statesResults)
        {
            if (!fork.started) return false;
            if (fork.state == _delayedActivationState || fork.state is not { Active: true }) continue;
            if (fork.state != _fallState || _fallState.IsFalling) return false;
        }
        return true;
    }

    /// <summary>Knows a win as soon as the last goal is reached, and a loss once the board has come to rest.</summary>
    void CheckStateLoopEnd()
    {
        CheckWin();
        foreach (var fork in _statesResults)
            if (!fork.started || fork.state is { Active: true })
                return;

        if (PendantBoxes.CanPlaceWaiting())
        {
            Fork(_destroyState, 0);
            return;
        }

        if (HasOysterMechanic && _hadUserMove) Oysters.FlipOysters();
        Chests.FindNextChestTarget();
        StopStateLoop();
        CheckLoss();
        if (GameEndResult != LevelData.END_RESON.NONE || !_reshuffleState.Allowed || !IsStuck()) return;

        Fork(_reshuffleState, 0);
        IgnoreInputFor(0.1f, false);
        Log(0, "Reshuffle");
    }

    /// <summary>The player has no move, and no booster that is still to be placed will bring one.</summary>
    bool IsStuck() => LogicController?.CanContinuePlacement() != true && !PossibleMovesSearcher.HasMoves(this);

    void CheckWin()
    {
        if (GameEndResult == LevelData.END_RESON.WIN) return;
        if (!(_isBonus && MovesCount <= 0) && !GoalsController.CheckAllGoalsCompleted()) return;
        EndGame(LevelData.END_RESON.WIN);
        GeneratorsController.ActivateMT(_isBonus, HasFlowerPotMechanic);
    }

    void CheckLoss()
    {
        if (GameEndResult == LevelData.END_RESON.NONE && MovesCount <= 0) EndGame(LevelData.END_RESON.LOSE);
    }

    void EndGame(LevelData.END_RESON result)
    {
        GameEndResult = result;
        if (Recorder != null) Recorder.Status = result;
    }

    /// <summary>A step has failed: its work is lost, but the board can be played on.</summary>
    void Recover(Exception failure)
    {
        LogException(failure);
        Results = null;
        StopStateLoop();
        for (int i = 0; i < Chips.Length; i++)
        {
            if (Chips[i] is not { } chip) continue;
            FallStop(i, false);
            chip.activableStatus = GameFieldChipData.ACTIVABLE_STATUS.IDLE;
            chip.specSwappedFrom = -1;
            chip.destroyAreas.Clear();
        }
        CheckWin();
        CheckLoss();
    }
}
