/*
 * Acts as the data source of a list view and also changes that data at intervals. The view asks
 * for counts, sizes and nodes through the interface methods, and returns cells that it no longer
 * needs, which are kept on a stack for later use. Show alternately inserts and removes the second
 * entry of the first section, always changing the data before telling the view.
 */
using System.Globalization;
using System.Numerics;
using engine;
using engine.draw;
using engine.scene;
using engine.text;
using views.kit.lists;

namespace gallery.kit;

/// <summary>A list in sections whose entries appear and disappear. Its cells are reused.</summary>
sealed class Fruits : Repeater, IListViewDataSource
{
    readonly Stack<Node> _spare = new();
    /// <summary>
    /// Each number is an index into the pictures, so the full list needs at least six of them.
    /// </summary>
    readonly List<List<int>> _sections = [[0, 1, 2, 3], [4, 5, 0], [1, 2, 3, 4, 5, 0, 1, 2]];

    [Bound] ListViewBase _listViewBase;
    [Bound] Node _cell, _header;
    [Bound] Sprite[] _pictures;

    /// <summary>Whether to show only the first section.</summary>
    [Bound] bool _isShort;

    public int GetSectionsCount() => _isShort ? 1 : _sections.Count;
    public int GetCellsCount(int sectionIndex) => _sections[sectionIndex].Count;
    public Vector2 GetCellDimension(IndexPath indexPath) => _cell.Size;

    public void GetCellView(IndexPath indexPath, Action<Node> take)
    {
        var cell = _spare.TryPop(out var spare) ? spare : _cell.Clone(null);
        // A reused cell still shows its former entry, so it is filled in each case.
        Fill(cell, _sections[indexPath.SectionIndex][indexPath.CellIndex]);
        take(cell);
    }

    /// <summary>
    /// The cell is kept whole; only GetCellView takes it out again.
    /// </summary>
    public void ReleaseCellView(IndexPath indexPath, Node cellView) => _spare.Push(cellView);

    public Vector2 GetSectionHeaderDimension(int sectionIndex) => _isShort ? Vector2.Zero : _header.Size;

    public void GetSectionHeaderView(int sectionIndex, Action<Node> take)
    {
        var header = _header.Clone(null);
        header.GetBelow<Label>()!.Text = $"Basket {(sectionIndex + 1).ToString(CultureInfo.InvariantCulture)}";
        take(header);
    }

    protected override void OnCreate()
    {
        _cell.ActiveSelf = _header.ActiveSelf = false;
        // The source must be set before the reload, which needs its counts and cells.
        _listViewBase.SetDataSource(this);
        _listViewBase.SetDelayToCreateCell(0.08f);
        _listViewBase.ReloadData();
    }

    protected override void Show(int round)
    {
        var place = new IndexPath(0, 1);
        if (round % 2 == 0)
        {
            // The entry must be in the section before GetCellView runs, because that method reads
            // it at the same place.
            _sections[0].Insert(1, Engine.Current.Random.Next(_pictures.Length));
            GetCellView(place, view => _listViewBase.Insert(place, view));
        }
        else
        {
            _sections[0].RemoveAt(1);
            _listViewBase.Remove(place);
        }
    }

    void Fill(Node cell, int fruit)
    {
        cell.Find("picture")!.Require<Image>().Sprite = _pictures[fruit];
        if (cell.Find("name") is { } name) name.Require<Label>().Text = _pictures[fruit].Name;
    }
}
