namespace engine;

/// <summary>
/// Something that listeners are told of, in the order in which they joined. Unlike an event it can be emptied and raised
/// by anyone; a listener that fails does not keep it from the others.
/// </summary>
public sealed class Signal
{
    Action? _listeners;

    public void Add(Action listener) => _listeners += listener;
    public void Remove(Action listener) => _listeners -= listener;
    public void Clear() => _listeners = null;

    /// <summary>Makes this the only listener.</summary>
    public void Set(Action listener) => _listeners = listener;

    public void Invoke() => _listeners.Tell();
}

/// <inheritdoc cref="Signal"/>
public sealed class Signal<T>
{
    Action<T>? _listeners;

    public void Add(Action<T> listener) => _listeners += listener;
    public void Remove(Action<T> listener) => _listeners -= listener;
    public void Clear() => _listeners = null;

    /// <summary>Makes this the only listener.</summary>
    public void Set(Action<T> listener) => _listeners = listener;

    public void Invoke(T value) => _listeners.Tell(value);
}
