/*
 * Stores cells both as a list, for order and iteration, and as one flag per cell number, for
 * membership without a search.
 */
using System.Runtime.InteropServices;

namespace match3.rules;

/// <summary>A reusable set of cells that keeps their order.</summary>
public sealed class CellSet
{
    readonly List<int> _cells = [];
    bool[] _contains = [];

    public int Count => _cells.Count;

    public bool Contains(int cell) => (uint)cell < (uint)_contains.Length && _contains[cell];

    /// <summary>Returns whether the cell was new.</summary>
    public bool Add(int cell)
    {
        // At least doubles: adding cell 9 to 8 flags makes 16.
        if (cell >= _contains.Length) Array.Resize(ref _contains, Math.Max(cell + 1, _contains.Length * 2));
        if (_contains[cell]) return false;
        _contains[cell] = true;
        _cells.Add(cell);
        return true;
    }

    public void UnionWith(CellSet other)
    {
        foreach (var cell in other) Add(cell);
    }

    public void Clear()
    {
        // Resets only the listed flags, so the array is kept for reuse.
        foreach (var cell in _cells) _contains[cell] = false;
        _cells.Clear();
    }

    /// <summary>
    /// Views the list's own memory, so finish with it before adding or clearing.
    /// </summary>
    public ReadOnlySpan<int> AsSpan() => CollectionsMarshal.AsSpan(_cells);

    public List<int>.Enumerator GetEnumerator() => _cells.GetEnumerator();
}
