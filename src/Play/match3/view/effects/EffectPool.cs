namespace match3.view.effects;

/// <summary>
/// Reuses objects: takes them from the front, returns them to the end, and creates one if none is left. Each object can only be returned once per
/// use.
/// </summary>
sealed class EffectPool<T>(Func<T?> create) : IEffectPool where T : class
{
    readonly Queue<T> _idle = [];
    readonly HashSet<T> _used = [];

    public int IdleCount => _idle.Count;

    public IReadOnlyCollection<T> Used => _used;

    /// <summary>How many should exist before they are needed.</summary>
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
    /// <summary>Creates one more. Returns false if there are enough, or if that fails.</summary>
    bool Grow();
}
