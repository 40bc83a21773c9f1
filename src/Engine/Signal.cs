namespace engine;

/// <summary>
/// An event whose listeners can be replaced and which anyone may raise. Listeners are called in the order in which they were added; a failing one
/// does not stop the others.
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
