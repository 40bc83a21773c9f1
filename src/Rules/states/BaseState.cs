namespace match3.rules.states;

/// <summary>
/// One kind of step of a turn. A global state runs again and again while the board moves; any other runs once for
/// a fork, and the core decides what follows.
/// </summary>
public abstract class BaseState(GameFieldLogicCore controller, bool global)
{
    protected readonly GameFieldLogicCore controller = controller;

    /// <summary>The fork being run; a global state keeps its own between runs.</summary>
    public GameFieldStatesResultData? results;

    public abstract string Name { get; }

    public bool Global { get; } = global;

    /// <summary>Whether the state still has work; the board runs on as long as any has.</summary>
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

    /// <summary>The board has come to rest.</summary>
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
