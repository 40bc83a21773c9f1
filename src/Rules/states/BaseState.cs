namespace match3.rules.states;

/// <summary>
/// One kind of step in a turn. A global state runs repeatedly while the board moves; any other state runs once for a fork, and the core decides what
/// follows.
/// </summary>
public abstract class BaseState(GameFieldLogicCore controller, bool global)
{
    protected readonly GameFieldLogicCore controller = controller;

    /// <summary>The current fork. A global state keeps its own fork between runs.</summary>
    public GameFieldStatesResultData? results;

    public abstract string Name { get; }

    public bool Global { get; } = global;

    /// <summary>Whether the state still has work. The board keeps running as long as any state does.</summary>
    public bool Active { get; set; }

    /// <summary>Logic time of the last run.</summary>
    public double Time { get; private set; }

    public void Run(GameFieldStatesResultData result)
    {
        results = result;
        Time = controller.Time;
        Active = !Global;
        RunState();
        if (!Global) results = null;
    }

    public void Reset()
    {
        results = null;
        Active = false;
        Time = 0;
        ResetState();
    }

    /// <summary>Called when the board has come to rest.</summary>
    public void SoftReset()
    {
        results = null;
        Active = false;
        SoftResetState();
    }

    protected virtual void ResetState() { }

    protected virtual void SoftResetState() => ResetState();

    protected abstract void RunState();
}
