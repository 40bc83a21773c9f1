namespace match3.view.effects;

/// <summary>
/// Things that are used again and again: taken from the front, given back to the end, made anew when none is left. Only
/// what is in use can be given back, and only once.
/// </summary>
sealed class EffectPool<T>(Func<T?> create) where T : class
{
    readonly Queue<T> _idle = [];
    readonly HashSet<T> _used = [];

    public int IdleCount => _idle.Count;

    public IReadOnlyCollection<T> Used => _used;

    /// <summary>Makes one more; false when it cannot be made.</summary>
    public bool Add()
    {
        if (create() is not { } item) return false;
        _idle.Enqueue(item);
        return true;
    }

    public T? Take()
    {
        if (_idle.Count == 0 && !Add()) return null;
        var item = _idle.Dequeue();
        _used.Add(item);
        return item;
    }

    public bool GiveBack(T item)
    {
        if (!_used.Remove(item)) return false;
        _idle.Enqueue(item);
        return true;
    }
}
