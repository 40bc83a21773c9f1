namespace core;

/// <summary>Moves between states by their keys.</summary>
public abstract class StateHolder
{
    /// <param name="isHardChange">Leaves and enters the state also when it is the current one.</param>
    public abstract void ChangeState(string key, bool isHardChange = false);
}

/// <inheritdoc/>
/// <typeparam name="T">What all its states have in common.</typeparam>
public sealed class StateHolder<T>(string defaultStateKey) : StateHolder, IDisposable where T : State
{
    readonly Dictionary<string, T> _states = [];

    /// <summary>Raised with the key when the new state has been entered.</summary>
    public event Action<string>? OnChangeStateEvent;

    /// <summary>Null until the first one is entered.</summary>
    public T? CurrentState { get; private set; }

    public void RegisterState(T state)
    {
        _states.Add(state.Key, state);
        state.RegisterState(this);
    }

    /// <summary>Enters the default state anew.</summary>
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
