namespace engine.tweens;

/// <summary>Changes one value from its state when the tween begins, or from a given start, to its end.</summary>
public sealed class ValueTween<T> : EasedTween where T : struct
{
    readonly Func<T> _get;
    readonly Action<T> _set;
    readonly Func<T, T, float, T> _blend;
    readonly T _end;
    readonly double _duration;
    Func<T, T, T>? _add;
    bool _hasStart;
    T _start, _goal;

    public ValueTween(Func<T> get, Action<T> set, T end, float duration, Func<T, T, float, T> blend, object? target)
    {
        (_get, _set, _end, _blend, _duration) = (get, set, end, blend, Math.Max(0, duration));
        Target = target;
    }

    public override double LoopDuration => _duration;

    /// <summary>Sets the start value, and applies it at once.</summary>
    public ValueTween<T> From(T start)
    {
        _start = start;
        _hasStart = true;
        _set(start);
        return this;
    }

    /// <summary>Makes the end relative to the start.</summary>
    internal ValueTween<T> Relative(Func<T, T, T> add)
    {
        _add = add;
        return this;
    }

    protected override void Begin()
    {
        if (!_hasStart) _start = _get();
        _goal = _add == null ? _end : _add(_start, _end);
    }

    protected override void Travel(double to, bool withCallbacks) =>
        _set(_blend(_start, _goal, Easing(_duration == 0 ? 1 : (float)(to / _duration))));
}
