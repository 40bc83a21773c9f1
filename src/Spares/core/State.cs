using core;

namespace spares.core;

/// <summary>A state of a state machine. It can ask its holder to change the state.</summary>
public abstract class State(string key) : BaseController, IDisposable
{
    public string Key => key;
    protected StateHolder Holder { get; private set; } = null!;

    internal void RegisterState(StateHolder holder) => Holder = holder;

    protected internal virtual void OnEnter() { }
    protected internal virtual void OnExit() { }
    public virtual void Dispose() { }
}
