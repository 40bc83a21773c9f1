namespace match3.view.effects;

/// <summary>
/// Things that are used again and again: taken from the front, given back to the end, made anew when none is left. Only
/// what is in use can be given back, and only once.
/// </summary>
sealed class EffectPool<T>(Func<T?> create) : IEffectPool where T : class
{
    readonly Queue<T> _idle = [];
    readonly HashSet<T> _used = [];

    public int IdleCount => _idle.Count;

    public IReadOnlyCollection<T> Used => _used;

    /// <summary>How many there should be before they are needed.</summary>
    public int Wanted { get; set; }

    public bool Grow()
    {
        if (_idle.Count + _used.Count >= Wanted || create() is not { } item) return false;
        _idle.Enqueue(item);
        return true;
    }

    public T? Take()
    {
        if (!_idle.TryDequeue(out var item)) item = create();
        if (item != null) _used.Add(item);
        return item;
    }

    public bool GiveBack(T item)
    {
        if (!_used.Remove(item)) return false;
        _idle.Enqueue(item);
        return true;
    }

    public void Clear()
    {
        _idle.Clear();
        _used.Clear();
    }
}

interface IEffectPool
{
    /// <summary>Makes one more; false when there are enough, or when it cannot be made.</summary>
    bool Grow();
}
