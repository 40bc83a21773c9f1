namespace spares.core;

/// <summary>A state machine, whose states have keys.</summary>
public abstract class StateHolder
{
    /// <param name="isHardChange">Whether to leave and re-enter the state if it is the current one.</param>
    public abstract void ChangeState(string key, bool isHardChange = false);
}

/// <inheritdoc/>
/// <typeparam name="T">The common type of all states.</typeparam>
public sealed class StateHolder<T>(string defaultStateKey) : StateHolder, IDisposable where T : State
{
    readonly Dictionary<string, T> _states = [];

    /// <summary>Raised with the key after a new state has been entered.</summary>
    public event Action<string>? OnChangeStateEvent;

    /// <summary>Null before the first state.</summary>
    public T? CurrentState { get; private set; }

    public void RegisterState(T state)
    {
        _states.Add(state.Key, state);
        state.RegisterState(this);
    }

    /// <summary>Re-enters the default state.</summary>
    public void Reset() => ChangeState(defaultStateKey, isHardChange: true);

    public override void ChangeState(string key, bool isHardChange = false)
    {
        if (!isHardChange && CurrentState?.Key == key) return;
        if (!_states.TryGetValue(key, out var next)) throw new ArgumentException($"There is no state '{key}'");
        CurrentState?.OnExit();
        CurrentState = next;
        next.OnEnter();
        OnChangeStateEvent?.Invoke(key);
    }

    public void Dispose()
    {
        CurrentState = null;
        foreach (var state in _states.Values) state.Dispose();
        _states.Clear();
    }
}
