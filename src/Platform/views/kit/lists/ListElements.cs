/*
 * Keeps the elements in one flat list, sorted by section and, within it, as header, cells, footer.
 * Binary searches depend on this order, both by index and by distance along the scroll axis.
 * Building creates the elements, and arranging then gives them their places; after an insertion or
 * removal, arranging must run again before a search by area.
 */
using System.Numerics;
using engine;

namespace views.kit.lists;

/// <summary>All elements of a list in order. Those close to the view are found without checking each one.</summary>
sealed class ListElements
{
    readonly List<ListElement> _elements = [];
    int _axis;

    public void Build(IListViewDataSource source)
    {
        _elements.Clear();
        for (int section = 0; section < source.GetSectionsCount(); section++)
        {
            // Header and footer exist even if they have no size, so a cell always has a successor
            // and each section has an end.
            _elements.Add(new ListElement(ListElementKind.Header, new IndexPath(section, 0)));
            int count = source.GetCellsCount(section);
            for (int i = 0; i < count; i++) _elements.Add(new ListElement(ListElementKind.Cell, new IndexPath(section, i)));
            _elements.Add(new ListElement(ListElementKind.Footer, new IndexPath(section, 0)));
        }
    }

    public void Clear() => _elements.Clear();

    /// <summary>Calculates the position of every element. Those without a size take no space.</summary>
    public void Arrange(IListViewDataSource source, ListLayout layout, int axis)
    {
        _axis = axis;
        var last = Vector2.Zero;
        for (int i = 0; i < _elements.Count; i++)
        {
            var element = _elements[i];
            var size = source.GetDimension(element);
            // An element without a size takes over the start of the previous one, which keeps the
            // starts in ascending order for the binary search.
            element.Rect = size == Vector2.Zero ? new Rect(last, size)
                : element.Kind == ListElementKind.Cell ? layout.PlaceCell(size, _elements[i + 1].Kind != ListElementKind.Cell)
                : layout.PlaceTitle(size);
            last = element.Rect.Min;
        }
    }

    public ListElement? FindCell(IndexPath index)
    {
        int place = FindPlace(index);
        return place < _elements.Count && _elements[place] is { Kind: ListElementKind.Cell } cell && cell.Index == index ? cell : null;
    }

    public IEnumerable<ListElement> FindIn(Rect area)
    {
        // Stops at the first element that starts at or beyond the far edge; the check inside drops
        // those without a size or outside the area across the axis.
        for (int i = FindLine(area.Min[_axis]); i < _elements.Count && _elements[i].Rect.Min[_axis] < area.Max[_axis]; i++)
            if (_elements[i].IsIn(area)) yield return _elements[i];
    }

    /// <summary>The following cells keep their elements with new numbers.</summary>
    public void Insert(IndexPath first, int count)
    {
        int place = FindPlace(first);
        // Renumbering comes first, so that it only touches the old cells: adding 2 at cell 1 of 3
        // turns cells 1 and 2 into 3 and 4, then fills in 1 and 2.
        Shift(place, count);
        _elements.InsertRange(
            place, Enumerable.Range(0, count).Select(i => new ListElement(ListElementKind.Cell, first with { CellIndex = first.CellIndex + i })));
    }

    public ListElement? Remove(IndexPath index)
    {
        // The removed element leaves before the renumbering and so keeps its old index, under
        // which its view is released later.
        if (FindCell(index) is not { } removed) return null;
        int place = FindPlace(index);
        _elements.RemoveAt(place);
        Shift(place, -1);
        return removed;
    }

    void Shift(int place, int by)
    {
        for (; _elements[place].Kind == ListElementKind.Cell; place++)
            _elements[place].Index = _elements[place].Index with { CellIndex = _elements[place].Index.CellIndex + by };
    }

    /// <summary>
    /// An index just past the last cell leads to the footer, so inserting there appends to the
    /// section.
    /// </summary>
    int FindPlace(IndexPath index) => Find(element => element.Index.SectionIndex > index.SectionIndex
        || element.Index.SectionIndex == index.SectionIndex && element.Kind != ListElementKind.Header
        && (element.Kind == ListElementKind.Footer || element.Index.CellIndex >= index.CellIndex));

    /// <summary>Returns the first element of the line at a distance from the start of the list.</summary>
    int FindLine(float distance)
    {
        // With rows starting at 0, 100 and 200, a distance of 150 first finds the row at 200,
        // steps back to the last cell of the row at 100, and then walks to that row's first cell.
        int found = Math.Max(Find(element => element.Rect.Min[_axis] > distance) - 1, 0);
        while (found > 0 && _elements[found - 1].Rect.Min[_axis] == _elements[found].Rect.Min[_axis]) found--;
        return found;
    }

    /// <summary>Returns the first match, assuming that all later elements match, too.</summary>
    int Find(Func<ListElement, bool> fits)
    {
        // The result lies between low and high, and equals the number of elements if none matches.
        int low = 0, high = _elements.Count;
        while (low < high)
        {
            int middle = (low + high) / 2;
            if (fits(_elements[middle])) high = middle;
            else low = middle + 1;
        }
        return low;
    }
}
