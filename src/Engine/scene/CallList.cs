namespace engine.scene;

/// <summary>
/// An ordered list that is walked every frame while members are added and removed: a member added during a pass waits for the next one, a removed one
/// is skipped at once, and a failing one does not affect the others.
/// </summary>
public sealed class CallList<T> where T : class
{
    readonly List<T?> _items = [];
    readonly HashSet<T> _members = new(ReferenceEqualityComparer.Instance);
    bool _hasHoles;
    int _passes;

    public int Count => _members.Count;

    public bool Add(T item)
    {
        if (!_members.Add(item)) return false;
        _items.Add(item);
        return true;
    }

    public bool Remove(T item)
    {
        if (!_members.Remove(item)) return false;
        _items[_items.LastIndexOf(item)] = null;
        _hasHoles = true;
        if (_passes == 0 && _items.Count > 2 * _members.Count + 16) Compact();
        return true;
    }

    public void Clear()
    {
        _members.Clear();
        for (int i = 0; i < _items.Count; i++) _items[i] = null;
        _hasHoles = true;
    }

    public void Each(Action<T> call)
    {
        int count = _items.Count;
        _passes++;
        for (int i = 0; i < count; i++)
        {
            if (_items[i] is not { } item) continue;
            try
            {
                call(item);
            }
            catch (Exception failure)
            {
                Log.Failure(failure, item.GetType().Name);
            }
        }
        _passes--;
        if (_hasHoles && _passes == 0) Compact();
    }

    void Compact()
    {
        _items.RemoveAll(static item => item == null);
        _hasHoles = false;
    }
}
