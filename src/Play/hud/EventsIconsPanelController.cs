using System.Numerics;
using core;
using engine.scene;
using engine.tasks;
using engine.tweens;
using engine.ui.layout;
using tutorial;
using views;
using views.kit.lists;

namespace hud;

/// <summary>The icons of events and related features: a column on the HUD, or a carousel in the windows before and after a level.</summary>
public class EventsIconsPanelController : BaseUIController, ITutorialWindowTarget, IHaveHudMTElements
{
    const float PopTime = 0.3f;

    /// <summary>The kinds of icons in this panel, and their order.</summary>
    [Bound] Dictionary<string, int> _kinds;

    /// <summary>Space between the last icon of a column and the drawer below it.</summary>
    const float DrawerDistance = 10;

    [Bound] Node? _iconsParent;
    [Bound] CarouselComponent? _carousel;

    /// <summary>Takes the icons that do not fit into the column.</summary>
    [Bound] EventsDrawer? _drawer;

    /// <summary>Shows the first event that has a widget, instead of all icons.</summary>
    [Bound] bool _widget;

    /// <summary>Seconds between icons, which pop up one by one.</summary>
    [Bound] float _delayBetweenIcons = 0.08f;

    readonly List<EventIconPresenter> _presenters = [];
    Vector2? _fullScale;

    /// <summary>Largest distance of the drawer from the top of the panel, if it is below the column.</summary>
    float? _lowestDrawer;

    /// <summary>The icon that a tutorial points at.</summary>
    EventIconPresenter? _explained;

    /// <summary>Whether the panel is part of a window, where nothing arrives and space is limited.</summary>
    bool _isBeside;

    public bool IsEmpty => _presenters.Count == 0;
    public bool LeavesRoomForCharacter => _presenters.TrueForAll(static icon => icon.LeavesRoomForCharacter);

    /// <summary>Returns the first icon of this class.</summary>
    public T? GetIcon<T>() where T : class => _presenters.OfType<T>().FirstOrDefault();

    /// <summary>Finds an icon by the name of its view.</summary>
    public EventIconPresenter? GetIcon(string id) => _presenters.Find(icon => icon.Source.View == id);

    public Node? GetTutorialElement(string elementName)
    {
        var icon = _presenters.Find(icon => icon.Source.View.Contains(elementName, StringComparison.OrdinalIgnoreCase));
        if (icon != null && icon != _explained)
        {
            _explained = icon;
            ArrangeAgain();
        }
        return icon?.Node;
    }

    public (IHaveHudMTAnimation Element, int Place)? FindHudMTElement(object feature)
    {
        int place = _presenters.FindIndex(icon => icon.Source.Owner == feature);
        if (place < 0) return null;
        if (!_presenters[place].HasGained)
        {
            _presenters[place].HasGained = true;
            ArrangeAgain();
        }
        return (_presenters[place], place);
    }

    /// <summary>Hides all icons but one, for a tutorial about it.</summary>
    public void HideElements(string elementToStay)
    {
        foreach (var icon in _presenters) icon.Node.ActiveSelf = icon.Source.View.Contains(elementToStay, StringComparison.OrdinalIgnoreCase);
    }

    /// <summary>Shows the icons in a row with the given number of places. If there are more icons, the drawer's handle takes the last place.</summary>
    public void ShowBeside(int places)
    {
        _isBeside = true;
        _drawer?.Beside = FindIcons().Count > places ? places - 1 : places;
        Show().Forget();
    }

    /// <summary>Returns the name of the view that shows a feature in this panel.</summary>
    protected virtual string GetView(HudIcon source) => _widget ? source.Widget : source.View;

    protected override void PrepareLinks()
    {
        EventAggregator.AddListener<HudIconsChanged>(this, _ => FollowEvents());
        if (_drawer != null) Features.Get<TutorialController>().TutorialComplete += EndExplanation;
    }

    protected override void OnDestroy()
    {
        if (_drawer != null) Features.Get<TutorialController>().TutorialComplete -= EndExplanation;
    }

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        UpdateEvents(sequence);
    }

    /// <summary>Updates the icons when events begin or end while the panel is open.</summary>
    void FollowEvents()
    {
        // Other elements have replaced the missing widget.
        if (_widget && IsEmpty) return;
        if (ShowStarted && UiActive()) UpdateEvents(new Sequence().WithTarget(this));
    }

    /// <param name="sequence">Receives the animations of the new icons.</param>
    void UpdateEvents(Sequence sequence)
    {
        var wanted = FindIcons();
        _presenters.RemoveAll(static icon => !icon.Exists || icon.HideInProcess);
        foreach (var gone in _presenters.Where(icon => !wanted.Exists(source => source.Owner == icon.Source.Owner)).ToArray()) Remove(gone).Forget();
        var added = wanted.Where(source => !_presenters.Exists(icon => icon.Source.Owner == source.Owner))
            .Select(Create).OfType<EventIconPresenter>().ToArray();
        _presenters.AddRange(added);
        _presenters.Sort((left, right) => GetOrder(left).CompareTo(GetOrder(right)));
        if (_carousel == null) Arrange();
        foreach (var (i, icon) in added.Reverse().Index())
            sequence.Insert(i * _delayBetweenIcons, icon.Node.TweenScale(1, PopTime).From(Vector2.Zero).WithEase(Ease.OutBack));
        // Explain several new icons from the top, and ignore those in windows.
        if (Node.Parent?.GetAbove<BaseUIController>() == null)
            foreach (var icon in added) EventAggregator.Invoke(new EventIconShown(icon.Source.View));
        FitColumn();

        int GetOrder(EventIconPresenter icon) => wanted.FindIndex(source => source.Owner == icon.Source.Owner);
    }

    /// <summary>Removes an icon after its animation. Until then it takes up space.</summary>
    async Task Remove(EventIconPresenter icon)
    {
        await icon.HideIcon();
        await Wait.NextFrame();
        if (Exists) FitColumn();
    }

    /// <summary>Shrinks a column that has become too long.</summary>
    void FitColumn()
    {
        if (_carousel != null || _iconsParent is not { } column) return;
        _fullScale ??= column.Scale;
        LayoutStage.Rebuild(column);
        var handle = _drawer?.Node is { ActiveSelf: true } drawer && drawer.Parent == Node ? drawer : null;
        float height = handle == null ? Node.Size.Y : _lowestDrawer ??= -handle.AnchoredPosition.Y;
        column.Scale = _fullScale.Value * Math.Min(height / Math.Max(column.Size.Y * _fullScale.Value.Y, 1), 1);
        handle?.AnchoredPosition = handle.AnchoredPosition with { Y = -column.Size.Y * column.Scale.Y - DrawerDistance };
    }

    void EndExplanation()
    {
        if (_explained == null) return;
        _explained = null;
        ArrangeAgain();
    }

    void ArrangeAgain()
    {
        if (_drawer == null) return;
        Arrange();
        FitColumn();
    }

    /// <summary>Moves icons into the drawer, except those that a tutorial points at or that receive points from a level.</summary>
    void Arrange()
    {
        int places = Math.Max(_drawer?.Beside ?? _presenters.Count, _presenters.Count(icon => HasGained(icon) || icon == _explained));
        EventIconPresenter[] beside = [.. _presenters.OrderByDescending(icon => icon == _explained).ThenByDescending(HasGained).Take(places)];
        foreach (var (place, icon) in _presenters.Intersect(beside).Index())
        {
            if (_drawer != null && icon.Node.Parent != _iconsParent) icon.Node.SetParent(_iconsParent, keepWorldPlace: false);
            icon.Node.SiblingIndex = place;
        }
        _drawer?.Hold([.. _presenters.Except(beside)]);
    }

    bool HasGained(EventIconPresenter icon) => icon.HasGained && !_isBeside;

    /// <summary>Returns all icons that features currently want to show here, in display order.</summary>
    List<HudIcon> FindIcons()
    {
        var icons = Features.All<IHaveHudIcons>().SelectMany(static feature => feature.GetHudIcons())
            .Where(icon => _kinds.ContainsKey(icon.Kind)).DistinctBy(static icon => icon.View).OrderBy(icon => _kinds[icon.Kind]);
        return _widget ? [.. icons.Where(static icon => icon.Widget != "").Take(1)] : [.. icons];
    }

    EventIconPresenter? Create(HudIcon source)
    {
        var template = SystemController.ResourceManager.GetPrefabByName<EventIconPresenter>(GetView(source), source.Group);
        var icon = template?.Clone(_iconsParent ?? Node, source);
        if (icon == null) return null;
        icon.Leaving += left =>
        {
            _presenters.Remove(left);
            _carousel?.RemoveItem(left.Node);
            if (_drawer != null) Arrange();
        };
        _carousel?.AddItem(icon.Node);
        return icon;
    }
}

/// <summary>The icons of offers, at the right edge of the world.</summary>
public sealed class SalesIconsPanelController : EventsIconsPanelController;
