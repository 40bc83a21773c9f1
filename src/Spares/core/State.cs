using core;

namespace spares.core;

/// <summary>A state of a state machine. It can ask its holder to change the state.</summary>
public abstract class State(string key) : BaseController, IDisposable
{
    public string Key => key;

    /// <summary>Must not be used after the state has been disposed of.</summary>
    protected StateHolder Holder { get; private set; } = null!;

    internal void RegisterState(StateHolder holder) => Holder = holder;

    protected internal virtual void OnEnter() { }
    protected internal virtual void OnExit() { }
    public virtual void Dispose() => Holder = null!;
}

/// <inheritdoc/>
/// <typeparam name="T">The object whose behaviour the states make up.</typeparam>
public abstract class State<T>(string key, T objectWithStates) : State(key) where T : class
{
    T? _objectWithStates = objectWithStates;

    /// <summary>Must not be used after the state has been disposed of.</summary>
    protected T ObjectWithStates => _objectWithStates!;

    public override void Dispose()
    {
        base.Dispose();
        _objectWithStates = null;
    }
}
