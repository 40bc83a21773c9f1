namespace engine.tweens;

/// <summary>
/// Tweens and callbacks on one timeline. It starts playing in the frame in which it was created and may still be extended then. Callbacks run in the
/// order of their times, however large a step is.
/// </summary>
public sealed class Sequence : EasedTween
{
    readonly record struct Item(double Start, double End, Tween? Tween, Action? Call);

    readonly List<Item> _items = [];
    readonly SortedSet<double> _marks = [];
    double _length, _lastStart, _now = double.NegativeInfinity;

    public Sequence() => Easing = static t => t;

    public override double LoopDuration => _length;

    /// <summary>Adds a tween at the end.</summary>
    public Sequence Append(Tween tween) => Insert(_length, tween);

    /// <summary>Adds a tween that starts together with the last one added.</summary>
    public Sequence Join(Tween tween) => Insert(_lastStart, tween);

    public Sequence Insert(double at, Tween tween)
    {
        tween.Nest();
        _lastStart = Math.Max(0, at);
        double start = _lastStart + tween.Delay;
        return Add(new Item(start, start + tween.Duration / tween.TimeScale, tween, null));
    }

    public Sequence AppendInterval(double seconds)
    {
        _lastStart = _length;
        _length += Math.Max(0, seconds);
        return this;
    }

    public Sequence AppendCall(Action call) => InsertCall(_length, call);

    /// <summary>Runs a callback at the given time, and extends the sequence to that time if necessary.</summary>
    public Sequence InsertCall(double at, Action call)
    {
        at = Math.Max(0, at);
        return Add(new Item(at, at, null, call));
    }

    /// <summary>Kills the tweens, too, so that code awaiting one of them continues.</summary>
    protected override void Leave()
    {
        foreach (var item in _items) item.Tween?.Kill();
    }

    protected override void Travel(double to, bool withCallbacks)
    {
        if (_length > 0) to = Math.Clamp(Easing((float)(to / _length)), 0, 1) * _length;
        if (to >= _now) TravelForwards(to, withCallbacks);
        else TravelBackwards(to, withCallbacks);
    }

    Sequence Add(Item item)
    {
        _items.Add(item);
        _marks.Add(item.Start);
        _marks.Add(item.End);
        _length = Math.Max(_length, item.End);
        return this;
    }

    void TravelForwards(double to, bool withCallbacks)
    {
        while (IsActive && NextMark(to) is { } mark) PassForwards(mark, withCallbacks);
        if (IsActive && to > _now) PassForwards(to, withCallbacks);
    }

    double? NextMark(double to)
    {
        foreach (double mark in double.IsNegativeInfinity(_now) ? _marks : _marks.GetViewBetween(_now, to))
            if (mark > _now) return mark <= to ? mark : null;
        return null;
    }

    void PassForwards(double to, bool withCallbacks)
    {
        double from = _now;
        _now = to;
        for (int i = 0; i < _items.Count && IsActive; i++)
        {
            var item = _items[i];
            if (item.Start > to || item.End < from) continue;
            if (item.Tween is { } tween)
                tween.MoveTo(to >= item.End ? double.PositiveInfinity : (to - item.Start) * tween.TimeScale, withCallbacks);
            else if (item.Start > from && withCallbacks) item.Call!();
        }
    }

    void TravelBackwards(double to, bool withCallbacks)
    {
        double from = _now;
        // Returning to the start resets the position to before 0, so that callbacks at 0 run again.
        _now = to <= 0 ? double.NegativeInfinity : to;
        for (int i = _items.Count - 1; i >= 0 && IsActive; i--)
        {
            var item = _items[i];
            if (item.Start > from || item.End < to) continue;
            if (item.Tween is { } tween) tween.MoveTo((to - item.Start) * tween.TimeScale, withCallbacks);
            else if (item.Start < from && withCallbacks) item.Call!();
        }
    }
}
