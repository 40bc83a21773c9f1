using System.Numerics;
using engine;
using engine.input;
using engine.scene;
using engine.tweens;
using engine.ui;
using engine.ui.controls;

namespace views.kit.lists;

/// <summary>
/// Shows one page at a time and cycles in both directions: automatically, with its buttons, or by dragging. It starts with the page after the last
/// one that the player saw.
/// </summary>
public sealed class CarouselComponent : Component, IDragHandler
{
    const float FadeTime = 0.3f;

    [Bound] Node _container;
    [Bound] Button? _upButton, _downButton;

    /// <summary>Contains the buttons, which are only needed for several pages.</summary>
    [Bound] CanvasGroup? _buttons;

    [Bound] Node? _pageContainer;
    [Bound] CarouselDot? _dotPrefab;

    /// <summary>Seconds of the movement after a button, and after a drag.</summary>
    [Bound] float _speed = 1, _dragEasing = 0.5f;

    /// <summary>Seconds from one automatic movement to the next; 0 for never. Must be longer than the movement.</summary>
    [Bound] float _autoScrollDelay = 4;

    [Bound] bool _dragEnabled;

    /// <summary>Share of a page that a drag must cover to change it.</summary>
    [Bound] float _dragPercentThreshold = 0.2f;

    /// <summary>How far the buttons float up and down, and the seconds they take.</summary>
    [Bound] float _amplitude = 20, _buttonsSpeed = 5;

    /// <summary>Name of the preference with the last page.</summary>
    [Bound] string _carouselKey = "CarouselMatch3Key";

    readonly List<Node> _items = [];
    readonly List<CarouselDot> _pages = [];
    Tween? _moving, _waiting;
    float _position, _grabbedAt;
    bool _isSeen, _isDragged;

    public Node Container => _container;
    public IReadOnlyList<Node> Items => _items;

    /// <summary>The current or approaching page.</summary>
    public int CurrentPage { get; private set; }

    /// <summary>Whether a page is moving automatically, which blocks the buttons.</summary>
    public bool IsMoving => _moving is { IsActive: true };

    CanvasGroup Group => field ??= Node.GetOrAdd<CanvasGroup>();

    /// <summary>Adds a page.</summary>
    public void AddItem(Node item)
    {
        item.SetParent(_container, keepWorldPlace: false);
        _items.Add(item);
        if (_dotPrefab != null && _pageContainer != null) _pages.Add(_dotPrefab.Node.Clone(_pageContainer).Require<CarouselDot>());
        OfferPages();
        Show(_position);
        if (_isSeen && _items.Count == 2) Begin();
    }

    /// <summary>Removes a page. The next one takes its place.</summary>
    public void RemoveItem(Node item)
    {
        int place = _items.IndexOf(item);
        if (place < 0) return;
        Stop();
        _isDragged = false;
        _items.RemoveAt(place);
        if (_pages.Count > place)
        {
            _pages[place].Node.Destroy();
            _pages.RemoveAt(place);
        }
        OfferPages();
        if (_items.Count == 0) return;
        if (place < CurrentPage) CurrentPage--;
        CurrentPage %= _items.Count;
        Show(CurrentPage);
        if (_items.Count > 1) WaitForNext();
        else _buttons?.TweenAlpha(0, FadeTime);
    }

    /// <summary>Fades out together with its panel.</summary>
    public void MakeHideAnimation(Sequence sequence) => sequence.Insert(0, Group.TweenAlpha(0, FadeTime));

    public void OnBeginDrag(PointerEvent pointer)
    {
        // A moving page must arrive before it can be dragged.
        _isDragged = _dragEnabled && _items.Count > 1 && !IsMoving;
        if (!_isDragged) return;
        Stop();
        _grabbedAt = _position;
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (_isDragged) Show(_grabbedAt + GetWay(pointer));
    }

    public void OnEndDrag(PointerEvent pointer)
    {
        if (!_isDragged) return;
        _isDragged = false;
        float way = GetWay(pointer);
        MoveTo(CurrentPage + (MathF.Abs(way) >= _dragPercentThreshold ? Math.Sign(way) : 0), _dragEasing, Ease.InOutSine);
    }

    protected override void OnCreate()
    {
        _upButton?.Clicked.Add(() => Turn(-1));
        _downButton?.Clicked.Add(() => Turn(1));
        OfferPages();
    }

    protected override void OnFirstFrame()
    {
        _isSeen = true;
        Float(_downButton, -_amplitude);
        Float(_upButton, _amplitude);
        if (_items.Count > 1) Begin();
    }

    /// <summary>Hides dots and buttons if there is only one page.</summary>
    void OfferPages()
    {
        bool hasMore = _items.Count > 1;
        _pageContainer?.ActiveSelf = hasMore;
        _buttons?.TakesTaps = hasMore;
    }

    void Begin()
    {
        int next = Engine.Current.Preferences.GetInt(_carouselKey) + 1;
        CurrentPage = next < _items.Count ? next : 0;
        Engine.Current.Preferences.Set(_carouselKey, CurrentPage);
        Show(CurrentPage);
        WaitForNext();
        _buttons?.TweenAlpha(1, FadeTime);
    }

    void Turn(int pages)
    {
        if (IsMoving || _items.Count < 2) return;
        Stop();
        MoveTo(CurrentPage + pages, _speed, Ease.OutQuad);
    }

    void MoveTo(int page, float seconds, Ease ease)
    {
        // A position beyond the last page means the first one, so that the distance stays short.
        CurrentPage = (page + _items.Count) % _items.Count;
        _moving = To.Value(() => _position, Show, page, seconds, this).WithEase(ease).OnComplete(() => Show(CurrentPage));
        WaitForNext();
    }

    void WaitForNext()
    {
        _waiting?.Kill();
        if (_autoScrollDelay > 0) _waiting = To.Call(_autoScrollDelay, () => Turn(1)).WithTarget(this);
    }

    void Stop()
    {
        _moving?.Kill();
        _waiting?.Kill();
    }

    /// <summary>Places every page at its closest position to the view.</summary>
    void Show(float position)
    {
        _position = position;
        int count = _items.Count;
        for (int i = 0; i < count; i++)
        {
            float distance = i - position;
            distance -= MathF.Round(distance / count) * count;
            _items[i].AnchoredPosition = new Vector2(0, -distance * _container.Size.Y);
        }
        for (int i = 0; i < _pages.Count; i++) _pages[i].SetActive(i == CurrentPage);
    }

    /// <summary>Returns the distance; upwards, towards the next page, is positive.</summary>
    float GetWay(PointerEvent pointer)
    {
        var pressed = pointer.Camera?.ScreenToWorld(pointer.PressPosition) ?? pointer.PressPosition;
        return (_container.ToLocal(pointer.World).Y - _container.ToLocal(pressed).Y) / _container.Size.Y;
    }

    void Float(Button? button, float way)
    {
        if (button == null) return;
        button.Node.TweenAnchoredY(button.Node.AnchoredPosition.Y + way, _buttonsSpeed / 2).WithEase(Ease.InOutSine).Looped(yoYo: true);
    }
}
