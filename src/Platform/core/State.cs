namespace core;

/// <summary>One state of something that moves between several. It asks its holder to move on.</summary>
public abstract class State(string key) : BaseController, IDisposable
{
    public string Key => key;
    protected StateHolder Holder { get; private set; } = null!;

    internal void RegisterState(StateHolder holder) => Holder = holder;

    protected internal virtual void OnEnter() { }
    protected internal virtual void OnExit() { }
    public virtual void Dispose() { }
}
