using engine;

namespace match3.view;

/// <summary>Shows values after a delay, always in the order in which they were given. When a delay ends, the oldest waiting value is shown.</summary>
sealed class DelayedValues<T>(Action<T> show, Predicate<T>? isOutdated = null)
{
    readonly List<(T Value, double Due)> _waiting = [];
    readonly List<double> _ends = [];

    public void Add(T value, float delay)
    {
        double due = Engine.Current.Clock.Time + delay;
        _waiting.Add((value, due));
        if (delay <= 0) ShowNext();
        else _ends.Add(due);
    }

    /// <summary>Drops values that would be shown after this delay.</summary>
    public void DropLater(float delay)
    {
        double due = Engine.Current.Clock.Time + delay;
        for (int i = _waiting.Count - 1; i >= 0; i--)
            if (_waiting[i].Due > due) _waiting.RemoveAt(i);
    }

    public void Clear()
    {
        _waiting.Clear();
        _ends.Clear();
    }

    /// <summary>Must be called in every frame.</summary>
    public void Update(double time)
    {
        for (int i = 0; i < _ends.Count; i++)
        {
            if (time < _ends[i]) continue;
            _ends.RemoveAt(i--);
            ShowNext();
        }
    }

    void ShowNext()
    {
        if (isOutdated != null)
            for (int i = _waiting.Count - 1; i >= 0; i--)
                if (isOutdated(_waiting[i].Value)) _waiting.RemoveAt(i);
        if (_waiting.Count == 0) return;
        var next = _waiting[0].Value;
        _waiting.RemoveAt(0);
        show(next);
    }
}
