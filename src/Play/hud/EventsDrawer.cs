/*
 * Takes icons through Hold, lays them out in a grid and sizes the frame around them. The flag
 * _isOpen decides what is visible: ShowState applies it at once, while Unfold and Fold animate the
 * change. In each update an open drawer watches for presses elsewhere, and a closed one sums up
 * the badges of its icons on its own badge.
 */
using System.Globalization;
using System.Numerics;
using engine;
using engine.scene;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using engine.ui.layout;
using model.config;
using views;
using views.kit.badges;

namespace hud;

/// <summary>Holds the icons that do not fit into a column. Its handle opens it, and a tap elsewhere closes it.</summary>
public sealed class EventsDrawer : BaseViewCoreController
{
    const float UnfoldTime = 0.3f, FoldTime = 0.2f;

    const int MostColumns = 3;

    [Bound] Node _body, _more, _less;
    [Bound] Grid _content;
    [Bound] Button _handle;
    [Bound] Label _count;
    [Bound] Notificator _notificator;

    /// <summary>Number of icons next to the drawer.</summary>
    [field: Bound] public int Beside { get; set; } = 4;

    /// <summary>Space between the icons and the frame.</summary>
    [Bound] Vector2 _border;

    /// <summary>Leaves room for the heading, even above a single icon.</summary>
    [Bound] float _leastWidth;

    IReadOnlyList<EventIconPresenter> _icons = [];
    bool _isOpen;

    /// <summary>What the badge shows.</summary>
    (NotificatorState State, int Count) _news;

    public void Hold(IReadOnlyList<EventIconPresenter> icons)
    {
        _icons = icons;
        foreach (var (place, icon) in icons.Index())
        {
            if (icon.Node.Parent != _content.Node) icon.Node.SetParent(_content.Node, keepWorldPlace: false);
            icon.Node.SiblingIndex = place;
        }
        Node.ActiveSelf = icons.Count > 0;
        _count.Text = string.Create(CultureInfo.InvariantCulture, $"+{icons.Count}");
        // Two icons give two columns and seven give three, so the frame is no wider than needed.
        _content.Count = Math.Min(icons.Count, MostColumns);
        // The size read next depends on this new layout.
        LayoutStage.Rebuild(_content.Node);
        var size = _content.Node.Size + _border;
        _body.Size = size with { X = Math.Max(size.X, _leastWidth) };
        // An emptied drawer starts closed when icons come back.
        if (icons.Count == 0) _isOpen = false;
        ShowState();
    }

    protected override void OnCreate() => _handle.Clicked.Add(() =>
    {
        if (_isOpen) Fold();
        else Unfold();
    });

    protected override void OnUpdate()
    {
        if (_isOpen)
        {
            // If nothing is selected, the comparison with null also folds the drawer.
            if (Engine.Current.Input.WentDown() && Engine.Current.Pointer.Selected?.GetAbove<EventsDrawer>() != this) Fold();
            return;
        }
        ShowNews(BadgeSum.Of(_icons.Select(static icon => icon.Source.Owner).OfType<INotificatorStateProvider>()));
    }

    void ShowNews((NotificatorState State, int Count) news)
    {
        if (_news == news) return;
        _news = news;
        _notificator.SetNotificatorState(news.State, news.Count);
    }

    void Unfold()
    {
        _isOpen = true;
        // Must come before Move, because it stops the body's tweens and resets its scale.
        ShowState();
        Move(1, UnfoldTime, Ease.OutBack).From(Vector2.Zero);
    }

    void Fold()
    {
        if (!_isOpen) return;
        _isOpen = false;
        // The body stays active while it shrinks; ShowState hides it only at the end.
        Move(0, FoldTime, Ease.InQuad).OnComplete(ShowState);
    }

    ValueTween<Vector2> Move(float scale, float time, Ease ease)
    {
        Engine.Current.Tweens.Kill(_body);
        return _body.TweenScale(scale, time).WithEase(ease);
    }

    void ShowState()
    {
        Engine.Current.Tweens.Kill(_body);
        _body.Scale = Vector2.One;
        _body.ActiveSelf = _less.ActiveSelf = _isOpen;
        _more.ActiveSelf = !_isOpen;
        // Clears the badge while the icons show their own. Once _isOpen is false, the next update
        // sums them again.
        if (_isOpen) ShowNews(default);
    }
}
