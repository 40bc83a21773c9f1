using System.Numerics;
using engine.scene;

namespace engine.ui.controls;

/// <summary>
/// A scrolling list of any length with rows of one kind. Only visible rows exist; one that leaves the view is reused for the next that enters.
/// </summary>
public class ListView : ScrollView
{
    readonly SortedList<int, Node> _shown = [];
    readonly Stack<Node> _spare = new();
    [Bound] Node _item;
    [Bound] Vector2 _spacing;
    [Bound] Vector4 _padding;
    [Bound] int _columns = 1;
    Action<Node, int> _fill = static (_, _) => { };
    int _count, _gapIndex;
    float _gap;

    /// <summary>The element that is cloned for every row.</summary>
    public Node Item { get => _item; set => _item = value; }

    public int Columns { get => _columns; set => _columns = Math.Max(value, 1); }
    public Vector2 Spacing { get => _spacing; set => _spacing = value; }

    /// <summary>Space at the left, bottom, right and top edge.</summary>
    public Vector4 Padding { get => _padding; set => _padding = value; }

    public int Count => _count;

    /// <summary>Distance between the tops of two lines.</summary>
    public float LineHeight => _item.Size.Y + _spacing.Y;

    /// <summary>Shows this many entries. Each is filled when it comes into view.</summary>
    public void Show(int count, Action<Node, int> fill)
    {
        _count = count;
        _fill = fill;
        int lines = (count + _columns - 1) / _columns;
        Content.SizeDelta = new Vector2(0, _padding.W + Math.Max(lines * LineHeight - _spacing.Y, 0) + _gap + _padding.Y);
        Refresh();
    }

    /// <inheritdoc cref="Show(int, Action{Node, int})"/>
    public void Show<T>(int count, Action<T, int> fill) where T : class => Show(count, (node, index) => fill(node.Require<T>(), index));

    /// <summary>Leaves room above an entry, for an element between two lines.</summary>
    /// <param name="height">0 for no gap.</param>
    public void SetGap(int index, float height)
    {
        if (_gap == height && (_gapIndex == index || height == 0)) return;
        (_gapIndex, _gap) = (index, height);
        Show(_count, _fill);
    }

    /// <summary>Refills the visible rows after their data has changed.</summary>
    public void Refresh()
    {
        while (_shown.Count > 0) Release(_shown.Count - 1);
        ShowRows();
    }

    /// <summary>Returns the row of an entry; null while it is out of view.</summary>
    public Node? GetRow(int index) => _shown.GetValueOrDefault(index);

    /// <summary>The indices of the entries that currently have a row, in order.</summary>
    public IList<int> ShownRows => _shown.Keys;

    /// <summary>Raises a visible row above its normal position until it is refilled.</summary>
    public void RaiseRow(int index, float way)
    {
        if (GetRow(index) is not { } row) return;
        Place(row, index);
        row.AnchoredPosition += new Vector2(0, way);
    }

    /// <summary>Scrolls until an entry is at the given height of the view: 0 is the top, 1 the bottom.</summary>
    public void ScrollTo(int index, float place = 0.5f)
    {
        if (index < 0 || index >= _count) return;
        StopMovement();
        VerticalPosition = GetScrollPosition(index, place);
        ShowRows();
    }

    /// <summary>The <see cref="ScrollView.VerticalPosition"/> at which an entry is at a place in the view.</summary>
    /// <inheritdoc cref="ScrollTo"/>
    public float GetScrollPosition(int index, float place = 0.5f)
    {
        float hidden = Content.Size.Y - Node.Size.Y;
        return hidden <= 0 ? 1 : 1 - Math.Clamp((GetTop(index / _columns) - place * (Node.Size.Y - _item.Size.Y)) / hidden, 0, 1);
    }

    /// <summary>Distance of a line from the top of the content.</summary>
    /// <param name="line">Between two lines for something that moves from one to the other.</param>
    public float GetTop(float line) => _padding.W + line * LineHeight + (line >= _gapIndex / _columns ? _gap : 0);

    protected internal override void OnCreate()
    {
        // The element itself is only the model for the rows.
        if (_item.Parent != null) _item.ActiveSelf = false;
        // A clone of a list that was in use starts empty.
        if (_shown.Count + _spare.Count == 0) Content.DestroyChildren();
    }

    protected override Node FindContent() => CreateContent();

    protected internal override void OnLateUpdate()
    {
        ShowRows();
        base.OnLateUpdate();
    }

    void ShowRows()
    {
        if (_count + _spare.Count == 0) return;
        // Slightly more than the visible area, so that rows do not pop up at the edge.
        float margin = Node.Size.Y * 0.1f;
        float viewTop = Content.LocalPosition.Y + Content.Rect.Top - Node.Rect.Top;
        int first = Math.Max(FindLine(viewTop - margin), 0) * _columns;
        int end = Math.Min((FindLine(viewTop + Node.Size.Y + margin) + 1) * _columns, _count);
        for (int i = _shown.Count - 1; i >= 0; i--)
            if (_shown.Keys[i] < first || _shown.Keys[i] >= end) Release(i);
        for (int index = first; index < end; index++)
            if (!_shown.ContainsKey(index)) ShowRow(index);
        foreach (var spare in _spare) spare.ActiveSelf = false;
    }

    /// <summary>Returns the line at a height, counted down from the content's top; negative above the first.</summary>
    int FindLine(float height)
    {
        if (_gap > 0 && height >= GetTop(_gapIndex / _columns)) height -= _gap;
        return (int)MathF.Floor((height - _padding.W) / LineHeight);
    }

    void ShowRow(int index)
    {
        if (!_spare.TryPop(out var row)) row = _item.Clone(Content);
        _shown.Add(index, row);
        Place(row, index);
        row.ActiveSelf = true;
        _fill(row, index);
    }

    void Release(int position)
    {
        _spare.Push(_shown.Values[position]);
        _shown.RemoveAt(position);
    }

    void Place(Node row, int index)
    {
        float slot = (Content.Size.X - _padding.X - _padding.Z + _spacing.X) / _columns;
        bool fillsSlot = _item.AnchorMin.X != _item.AnchorMax.X;
        var size = new Vector2(fillsSlot ? slot - _spacing.X : _item.Size.X, _item.Size.Y);
        row.AnchorMin = row.AnchorMax = new Vector2(0, 1);
        row.SizeDelta = size;
        float left = _padding.X + index % _columns * slot + (slot - _spacing.X - size.X) / 2;
        row.AnchoredPosition = new Vector2(left + row.Pivot.X * size.X, -GetTop(index / _columns) - (1 - row.Pivot.Y) * size.Y);
    }
}
