using System.Collections;
using System.Numerics;
using engine;
using engine.scene;
using engine.tasks;
using engine.tweens;
using engine.ui.controls;

namespace views.kit.lists;

/// <summary>
/// A scrolling list with sections, of any length, in which only elements close to the view exist. Its data source determines look and size of each
/// position, and cells can be added and removed. If all rows are alike, the engine's own list is simpler.
/// </summary>
public sealed class ListViewBase : Component
{
    const float ChangeTime = 0.5f;

    /// <summary>Share of the view beyond its edges in which elements exist, so that nothing pops up there.</summary>
    const float ContentOffset = 0.1f;

    [Bound] ListViewType _listType;
    [Bound] Vector2 _spacing;
    [Bound] Vector4 _padding;

    /// <summary>Seconds between cells when the list is filled for the first time.</summary>
    [Bound] float _delayToCreateCell;

    readonly ListElements _elements = new();

    /// <summary>Elements in or close to the view; only these have content.</summary>
    readonly List<ListElement> _near = [];

    IListViewDataSource? _dataSource;
    IndexPath? _scrollPositionOnReloadData;

    /// <summary>Whether the first visible cells have their elements.</summary>
    public bool IsListInitialized { get; private set; }

    public bool HasActiveAnimation => _near.Exists(static element => element.HasActiveAnimation);

    ScrollView Scroll => field ??= Node.Require<ScrollView>();

    /// <summary>Takes effect at the next reload.</summary>
    public void SetListType(ListViewType listType) => _listType = listType;

    public void SetDataSource(IListViewDataSource dataSource) => _dataSource = dataSource;
    public void SetDelayToCreateCell(float seconds) => _delayToCreateCell = seconds;

    /// <summary>Requests everything from the source again.</summary>
    public void ReloadData()
    {
        if (_dataSource == null) throw new InvalidOperationException($"{Node.Path} has nothing to show");
        ClearData();
        _elements.Build(_dataSource);
        Arrange();
        if (_scrollPositionOnReloadData is { } target) ScrollToRow(target);
        _scrollPositionOnReloadData = null;
        UpdateContent();
    }

    public void ClearData()
    {
        StopRoutines();
        _near.ForEach(Dispose);
        _near.Clear();
        _elements.Clear();
    }

    public List<IndexPath> GetVisibleRows() =>
        [.. _elements.FindIn(GetVisiblePosition()).Where(static element => element.Kind == ListElementKind.Cell).Select(static cell => cell.Index)];

    /// <summary>Returns the visible area of the content, from its upper left corner downwards.</summary>
    public Rect GetVisiblePosition()
    {
        var content = Scroll.Content;
        Vector2 corner = content.LocalPosition + new Vector2(content.Rect.Left, content.Rect.Top), view = Node.Rect.Min + new Vector2(0, Node.Size.Y);
        return new Rect(new Vector2(view.X - corner.X, corner.Y - view.Y), Node.Size);
    }

    public void ScrollToTop() => ScrollTo(new Vector2(0, 1));
    public void ScrollToBottom() => ScrollTo(Vector2.Zero);

    /// <summary>Scrolls a cell to the middle of the view.</summary>
    public void ScrollToRow(IndexPath indexPath)
    {
        if (_elements.FindCell(indexPath) is { } cell) ScrollToPosition(cell.Rect);
    }

    public void ScrollToPosition(Rect place)
    {
        var hidden = Scroll.Content.Size - Node.Size;
        var share = (place.Center - Node.Size / 2) / Vector2.Max(hidden, new Vector2(0.001f));
        ScrollTo(Vector2.Clamp(new Vector2(share.X, 1 - share.Y), Vector2.Zero, Vector2.One));
    }

    /// <summary>Scrolls a cell to the middle of the view at the next reload.</summary>
    public void SetScrollPositionOnReloadData(IndexPath indexPath) => _scrollPositionOnReloadData = indexPath;

    /// <summary>Adds new cells of the data source at either end. The visible part stays in place.</summary>
    public void Add(IndexPath indexPath, int count)
    {
        var view = GetVisiblePosition();
        var read = _near.Find(element => element.IsIn(view));
        var place = read?.Rect.Min ?? default;
        _elements.Insert(indexPath, count);
        Arrange();
        foreach (var element in _near) element.MoveToPlace(0);
        if (read != null) Scroll.Shift((read.Rect.Min - place) * new Vector2(-1, 1));
        UpdateContent();
    }

    /// <summary>Inserts a new cell of the data source. The others make room.</summary>
    /// <param name="view">The element of the new cell. If it is not visible, it is returned to the data source immediately.</param>
    public void Insert(IndexPath indexPath, Node view, bool isAnimate = true, Action? onComplete = null)
    {
        float seconds = isAnimate ? ChangeTime : 0;
        _elements.Insert(indexPath, 1);
        Arrange();
        if (_elements.FindCell(indexPath) is { } cell && cell.IsIn(GetNearPosition()))
        {
            _near.Add(cell);
            cell.CreateContainer(Scroll.Content);
            cell.SetContent(view);
            cell.FadeIn(seconds);
        }
        else _dataSource!.ReleaseCellView(indexPath, view);
        Settle(seconds, onComplete);
    }

    /// <summary>Removes a cell that the data source no longer has.</summary>
    public void Remove(IndexPath indexPath, bool isAnimate = true, Action? onComplete = null)
    {
        float seconds = isAnimate ? ChangeTime : 0;
        var removed = _elements.Remove(indexPath);
        if (removed != null) _near.Remove(removed);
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

    void Settle(float seconds, Action? onComplete)
    {
        foreach (var element in _near) element.MoveToPlace(seconds);
        To.Call(seconds, () =>
        {
            UpdateContent();
            onComplete?.Invoke();
        }).WithTarget(this);
    }

    void Arrange()
    {
        var layout = new ListLayout(_listType, Node.Size, _spacing, _padding);
        _elements.Arrange(_dataSource!, layout, _listType == ListViewType.ListHorizontal ? 0 : 1);
        var content = Scroll.Content;
        content.AnchorMin = content.AnchorMax = content.Pivot = new Vector2(0, 1);
        content.SizeDelta = layout.ContentSize;
    }

    void UpdateContent(Vector2 position) => UpdateContent();

    void UpdateContent()
    {
        // Content that fits into the view cannot be pulled out of place.
        var hidden = Scroll.Content.Size - Node.Size;
        Scroll.Movement = Math.Max(hidden.X, hidden.Y) < 1 ? ScrollMovement.Clamped : ScrollMovement.Elastic;
        var near = GetNearPosition();
        foreach (var element in _near.FindAll(element => !element.IsIn(near)))
        {
            _near.Remove(element);
            Dispose(element);
        }
        var entering = _elements.FindIn(near).Where(static element => element.Container == null).ToList();
        foreach (var element in entering) element.CreateContainer(Scroll.Content);
        _near.AddRange(entering);
        Fill(entering);
    }

    Rect GetNearPosition()
    {
        var view = GetVisiblePosition();
        var margin = view.Size * ContentOffset;
        return new Rect(view.Min - margin, view.Size + 2 * margin);
    }

    void Fill(List<ListElement> entering)
    {
        int cells = 0;
        bool isStaggered = !IsListInitialized && _delayToCreateCell > 0;
        foreach (var element in entering)
        {
            if (isStaggered && element.Kind == ListElementKind.Cell) Run(RequestLater(element, ++cells * _delayToCreateCell));
            else Request(element);
        }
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
            // It may have left the view while its element was being created.
            if (element.Container != container || element.Content != null) _dataSource!.Release(element, view);
            else element.SetContent(view);
            CheckInitialization();
        });
    }

    void CheckInitialization()
    {
        if (IsListInitialized || _near.Exists(static element => element.Content == null)) return;
        IsListInitialized = true;
    }

    void Dispose(ListElement element)
    {
        if (element.Clear() is { } view) _dataSource!.Release(element, view);
    }
}
