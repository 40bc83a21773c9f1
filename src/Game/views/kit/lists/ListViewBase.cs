using System.Collections;
using System.Numerics;
using engine;
using engine.scene;
using engine.tasks;
using engine.tweens;
using engine.ui.controls;

namespace views.kit.lists;

/// <summary>
/// A scrolled list of sections, of which only what is near the view exists. Its data source decides what each place looks like,
/// and cells come and go one by one. For rows that are all alike, the engine's own list is simpler.
/// </summary>
public sealed class ListViewBase : Component
{
    const float ChangeTime = 0.5f;

    /// <summary>The part of the view by which elements exist beyond its edges, so that nothing pops up there.</summary>
    const float ContentOffset = 0.1f;

    [Bound] ListViewType _listType;
    [Bound] Vector2 _spacing;
    [Bound] Vector4 _padding;

    /// <summary>Seconds from one cell to the next while the list fills for the first time.</summary>
    [Bound] float _delayToCreateCell;

    readonly List<ListElement> _elements = [];
    IListViewDataSource? _dataSource;
    IListViewDelegate? _delegate;
    IndexPath? _scrollPositionOnReloadData;

    /// <summary>The first cells in view have their elements.</summary>
    public bool IsListInitialized { get; private set; }

    public bool HasActiveAnimation => _elements.Exists(static element => element.HasActiveAnimation);

    ScrollView Scroll => field ??= Node.Require<ScrollView>();

    /// <summary>Takes effect with the next reload.</summary>
    public void SetListType(ListViewType listType) => _listType = listType;

    public void SetDataSource(IListViewDataSource dataSource) => _dataSource = dataSource;
    public void SetDelegate(IListViewDelegate listDelegate) => _delegate = listDelegate;
    public void SetDelayToCreateCell(float seconds) => _delayToCreateCell = seconds;

    /// <summary>Shows everything anew.</summary>
    public void ReloadData()
    {
        if (_dataSource == null) throw new InvalidOperationException($"{Node.Path} has nothing to show");
        ClearData();
        Arrange();
        if (_scrollPositionOnReloadData is { } target) ScrollToRow(target);
        _scrollPositionOnReloadData = null;
        UpdateContent();
    }

    public void ClearData()
    {
        StopRoutines();
        foreach (var element in _elements) Dispose(element);
        _elements.Clear();
    }

    public List<IndexPath> GetVisibleRows() =>
        _elements.FindAll(static element => element is { Kind: ListElementKind.Cell, IsVisible: true }).ConvertAll(static cell => cell.Index);

    /// <summary>The part of the content that is in view, from its upper left corner downwards.</summary>
    public Rect GetVisiblePosition()
    {
        var content = Scroll.Content;
        Vector2 corner = content.LocalPosition + new Vector2(content.Rect.Left, content.Rect.Top), view = Node.Rect.Min + new Vector2(0, Node.Size.Y);
        return new Rect(new Vector2(view.X - corner.X, corner.Y - view.Y), Node.Size);
    }

    public void ScrollToTop() => ScrollTo(new Vector2(0, 1));
    public void ScrollToBottom() => ScrollTo(Vector2.Zero);

    /// <summary>Brings a cell to the middle of the view.</summary>
    public void ScrollToRow(IndexPath indexPath)
    {
        if (FindCell(indexPath) is { } cell) ScrollToPosition(cell.Rect);
    }

    public void ScrollToPosition(Rect place)
    {
        var hidden = Scroll.Content.Size - Node.Size;
        var share = (place.Center - Node.Size / 2) / Vector2.Max(hidden, new Vector2(0.001f));
        ScrollTo(Vector2.Clamp(new Vector2(share.X, 1 - share.Y), Vector2.Zero, Vector2.One));
    }

    /// <summary>Brings a cell to the middle of the view when the list is next reloaded.</summary>
    public void SetScrollPositionOnReloadData(IndexPath indexPath) => _scrollPositionOnReloadData = indexPath;

    /// <summary>Shows a cell that the data source has got; the others make room.</summary>
    /// <param name="view">The element of the new cell. Out of view it goes back to the data source at once.</param>
    public void Insert(IndexPath indexPath, Node view, bool isAnimate = true, Action? onComplete = null)
    {
        float seconds = isAnimate ? ChangeTime : 0;
        Shift(indexPath, 1);
        Arrange();
        if (FindCell(indexPath) is { } cell && IsNearView(cell))
        {
            cell.CreateContainer(Scroll.Content);
            cell.SetContent(view);
            cell.FadeIn(seconds);
        }
        else _dataSource!.ReleaseCellView(indexPath, view);
        Settle(seconds, onComplete);
    }

    /// <summary>Takes away a cell that the data source no longer has.</summary>
    public void Remove(IndexPath indexPath, bool isAnimate = true, Action? onComplete = null)
    {
        float seconds = isAnimate ? ChangeTime : 0;
        var removed = FindCell(indexPath);
        if (removed != null) _elements.Remove(removed);
        Shift(indexPath, -1);
        Arrange();
        if (removed?.Container != null) removed.FadeOut(seconds);
        Settle(seconds, () =>
        {
            if (removed != null) Dispose(removed);
            onComplete?.Invoke();
        });
    }

    protected override void OnEnable()
    {
        Scroll.Changed.Add(UpdateContent);
        IsListInitialized = false;
        if (_dataSource != null) ReloadData();
    }

    protected override void OnDisable() => Scroll.Changed.Remove(UpdateContent);

    void ScrollTo(Vector2 position)
    {
        Scroll.StopMovement();
        Scroll.NormalizedPosition = position;
        UpdateContent();
    }

    /// <summary>The cells behind a change keep their elements under new numbers.</summary>
    void Shift(IndexPath from, int by)
    {
        foreach (var cell in _elements)
            if (cell.Kind == ListElementKind.Cell && cell.Index.SectionIndex == from.SectionIndex && cell.Index.CellIndex >= from.CellIndex)
                cell.Index = cell.Index with { CellIndex = cell.Index.CellIndex + by };
    }

    void Settle(float seconds, Action? onComplete)
    {
        foreach (var element in _elements) element.MoveToPlace(seconds);
        To.Call(seconds, () =>
        {
            UpdateContent();
            onComplete?.Invoke();
        }).WithTarget(this);
    }

    void Arrange()
    {
        var known = _elements.ToDictionary(static element => (element.Kind, element.Index));
        var layout = new ListLayout(_listType, Node.Size, _spacing, _padding);
        _elements.Clear();
        for (int section = 0; section < _dataSource!.GetSectionsCount(); section++)
        {
            Add(ListElementKind.Header, section, 0, _dataSource.GetSectionHeaderDimension(section), layout.PlaceTitle);
            int count = _dataSource.GetCellsCount(section);
            for (int i = 0; i < count; i++)
                Add(ListElementKind.Cell, section, i, _dataSource.GetCellDimension(new IndexPath(section, i)), size => layout.PlaceCell(size, i == count - 1));
            Add(ListElementKind.Footer, section, 0, _dataSource.GetSectionFooterDimension(section), layout.PlaceTitle);
        }
        var content = Scroll.Content;
        content.AnchorMin = content.AnchorMax = content.Pivot = new Vector2(0, 1);
        content.SizeDelta = layout.ContentSize;
        foreach (var gone in known.Values) Dispose(gone);

        void Add(ListElementKind kind, int section, int cell, Vector2 size, Func<Vector2, Rect> place)
        {
            if (size == Vector2.Zero) return;
            if (!known.Remove((kind, new IndexPath(section, cell)), out var element)) element = new ListElement(kind, new IndexPath(section, cell));
            element.Rect = place(size);
            _elements.Add(element);
        }
    }

    void UpdateContent(Vector2 position) => UpdateContent();

    void UpdateContent()
    {
        var view = GetVisiblePosition();
        int created = 0;
        foreach (var element in _elements.ToArray())
        {
            if (!IsNearView(element)) Dispose(element);
            else if (element.Container == null) Create(element, ref created);
            SetVisible(element, element.Rect.Overlaps(view));
        }
    }

    bool IsNearView(ListElement element)
    {
        var view = GetVisiblePosition();
        var margin = view.Size * ContentOffset;
        return element.Rect.Overlaps(new Rect(view.Min - margin, view.Size + 2 * margin));
    }

    void Create(ListElement element, ref int created)
    {
        element.CreateContainer(Scroll.Content);
        if (IsListInitialized || _delayToCreateCell <= 0 || element.Kind != ListElementKind.Cell) Request(element);
        else Run(RequestLater(element, ++created * _delayToCreateCell));
    }

    IEnumerator RequestLater(ListElement element, float delay)
    {
        yield return new Pause(delay);
        if (element.Container != null) Request(element);
    }

    void Request(ListElement element)
    {
        var container = element.Container;
        _dataSource!.Request(element, view =>
        {
            // It may have left the view while its element was being made.
            if (element.Container != container || element.Content != null) _dataSource!.Release(element, view);
            else element.SetContent(view);
            CheckInitialization();
        });
    }

    void CheckInitialization()
    {
        if (IsListInitialized || _elements.Exists(element => element.Content == null && IsNearView(element))) return;
        IsListInitialized = true;
        _delegate?.ListInitializationCompleted();
    }

    void Dispose(ListElement element)
    {
        SetVisible(element, false);
        if (element.Clear() is { } view) _dataSource!.Release(element, view);
    }

    void SetVisible(ListElement element, bool isVisible)
    {
        if (element.IsVisible == isVisible) return;
        element.IsVisible = isVisible;
        _delegate?.Tell(element, isVisible);
    }

    ListElement? FindCell(IndexPath indexPath) => _elements.Find(element => element.Kind == ListElementKind.Cell && element.Index == indexPath);
}
