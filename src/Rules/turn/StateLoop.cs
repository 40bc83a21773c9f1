using match3.model;
using match3.rules.search;
using match3.rules.states;
using StateMachineStatus = match3.rules.GameFieldLogicCore.StateMachineStatus;

namespace match3.rules.turn;

/// <summary>
/// Takes the forks of a board from state to state. Each global state keeps one fork as long as the board moves; every other fork carries one task
/// through its states and ends.
/// </summary>
sealed class StateLoop(GameFieldLogicCore core, GameFieldStates states, ForkQueue forks)
{
    readonly FollowUps _followUps = new(core, states, forks);

    /// <summary>Read by other threads, too.</summary>
    volatile StateMachineStatus _status;

    public StateMachineStatus Status
    {
        get => _status;
        set => _status = value;
    }

    /// <summary>Logic time of the step being run.</summary>
    public double Time { get; private set; }

    /// <summary>The fork being run.</summary>
    public GameFieldStatesResultData? Results { get; private set; }

    public void Reset()
    {
        Results = null;
        Time = 0;
    }

    /// <summary>Called when the board begins to move.</summary>
    public void Start(double time)
    {
        core.Log(0, $"StartGlobalStates in thread {Environment.CurrentManagedThreadId}");
        _status = StateMachineStatus.Active;
        StartGlobal(states.Fall, true);
        StartGlobal(states.Automatch, true);
        StartGlobal(states.Propeller, false);
        StartGlobal(states.DelayedActivation, false);
        if (core.HasExitMechanic) StartGlobal(states.Exit, true);
        if (core.HasFloaterMechanic) StartGlobal(states.Floater, false);

        void StartGlobal(BaseState state, bool active)
        {
            // They run slightly apart, always in this order.
            time += core.Settings.StateLoopDelayTolerance;
            state.results = forks.Add(state, time);
            state.Active = active;
        }
    }

    public void Run(GameFieldStatesResultData fork)
    {
        Time = fork.time;
        if (fork.started && !fork.state!.Global) MoveOn(fork);
        fork.started = true;

        var state = fork.state;
        if (state == null) forks.End(fork);
        else
        {
            Results = fork;
            RunState(fork, state);
            Results = null;
            fork.time += state.Global ? states.GetInterval(state) : fork.MaxDelay();
        }
        CheckActivity(state);
        CheckEnd();
    }

    /// <summary>Recovers from a failed step: its work is lost, but the game can continue.</summary>
    public void Recover(Exception failure)
    {
        core.LogException(failure);
        Results = null;
        Stop();
        for (int i = 0; i < core.Chips.Length; i++)
        {
            if (core.Chips[i] is not { } chip) continue;
            core.FallStop(i, false);
            chip.activableStatus = GameFieldChipData.ACTIVABLE_STATUS.IDLE;
            chip.specSwappedFrom = -1;
            chip.destroyAreas.Clear();
        }
        core.Attempt.CheckWin();
        core.Attempt.CheckLoss();
    }

    /// <summary>Whether everything else rests, so that waiting specials may be activated together.</summary>
    public bool IsCalmButForActivations()
    {
        foreach (var fork in forks)
        {
            if (!fork.started) return false;
            if (fork.state == states.DelayedActivation || fork.state is not { Active: true }) continue;
            if (fork.state != states.Fall || states.Fall.IsFalling) return false;
        }
        return true;
    }

    /// <summary>Whether the player has no move, and no booster that is still to be placed provides one.</summary>
    public bool IsStuck() => core.LogicController?.CanContinuePlacement() != true && !PossibleMovesSearcher.HasMoves(core);

    void Stop()
    {
        core.Log(0, $"StopStateLoop in thread {Environment.CurrentManagedThreadId}");
        core.Attempt.EndTurn();
        _status = StateMachineStatus.Passive;
        core.Delays.Clear();
        core.NoteChange();
        forks.Clear();
        states.SoftReset();
        core.ForgetFinishedMechanics();
    }

    /// <summary>Determines what follows the state that the fork has completed.</summary>
    void MoveOn(GameFieldStatesResultData fork)
    {
        var state = fork.state;
        if (state == states.Reshuffle && states.Reshuffle.HasChanged) Start(Time);

        fork.state = null;
        if (state == states.Input && fork.startIndex >= 0)
            fork.state = fork.startIndex == fork.endIndex || fork.specMerge ? states.Destroy : states.Matcher;
        else if (state == states.Matcher && fork.HasMatched)
            fork.state = states.Destroy;
    }

    void RunState(GameFieldStatesResultData fork, BaseState state)
    {
        core.Delays.ClearExpiredDelays(Time + core.Settings.StateLoopDelayTolerance);
        if (!state.Global) fork.ClearDelays();
        core.Log(state.Global ? 3 : 1, $"<b>RunState</b> {fork}");

        if (state == states.Input && !core.Worker.AcceptsInput(fork))
        {
            core.Worker.RefuseInput(fork);
            return;
        }
        state.Run(fork);
        // Falling pieces keep cells busy, and rockets change nothing before they land. With a screen, other threads also access the board.
        if (core.FrameClock != null || state.Active && state != states.Fall && state != states.Automatch && state != states.Propeller) core.NoteChange();
        if (state == states.Reshuffle) return;

        states.Reshuffle.Allowed = true;
        if (state == states.Destroy) core.Attempt.ForgetFieldValue();
        if (state == states.Input) core.Attempt.CountInput(fork);
        else if (state == states.Matcher) core.Attempt.CountMatch(fork);
        _followUps.Fork(fork, state);
    }

    /// <summary>Falling, cascades and exits stay active together until the board rests.</summary>
    void CheckActivity(BaseState? state)
    {
        if (_status != StateMachineStatus.Active) return;

        var (fall, automatch, exit) = (states.Fall, states.Automatch, states.Exit);
        var horizon = Math.Min(fall.Time, automatch.Time - core.Match3Config.MatchAfterFallDelay);
        if (core.HasExitMechanic) horizon = Math.Min(horizon, exit.Time);
        var works = state is { Active: true } && (state == fall || state == automatch || state == exit);
        if (!works && core.MaxDelayUntil <= horizon - GameFieldConfig.ActivityCheckDelay) return;

        fall.Active = true;
        automatch.Active = true;
        exit.Active = core.HasExitMechanic;
        core.Log(4, $"CheckGlobalStatesActivity: {state?.Name} MaxDelayUntil {core.MaxDelayUntil:F2}, falling {fall.IsFalling}, exit {exit.Active}");
    }

    /// <summary>Detects a win as soon as the last goal is reached, and a loss once the board has come to rest.</summary>
    void CheckEnd()
    {
        core.Attempt.CheckWin();
        foreach (var fork in forks)
            if (!fork.started || fork.state is { Active: true })
                return;

        if (core.PendantBoxes.CanPlaceWaiting())
        {
            forks.Add(states.Destroy, Time);
            return;
        }

        if (core.HasOysterMechanic && core.Attempt.HadMove) core.Oysters.FlipOysters();
        core.Chests.FindNextChestTarget();
        Stop();
        core.Attempt.CheckLoss();
        if (core.GameEndResult != LevelData.END_RESON.NONE || !states.Reshuffle.Allowed || !IsStuck()) return;

        forks.Add(states.Reshuffle, Time);
        core.IgnoreInputFor(0.1f, false);
        core.Log(0, "Reshuffle");
    }
}
