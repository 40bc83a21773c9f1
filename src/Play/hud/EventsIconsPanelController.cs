using System.Numerics;
using core;
using engine;
using engine.scene;
using engine.tasks;
using engine.tweens;
using engine.ui.layout;
using model.config;
using tutorial;
using views;
using views.kit.lists;

namespace hud;

/// <summary>
/// The icons of events and of features that count with them: a column on the HUD, or a carousel in the windows before and after a level.
/// </summary>
public class EventsIconsPanelController : BaseUIController, ITutorialWindowTarget, IHaveHudMTElements
{
    const float PopTime = 0.3f;

    /// <summary>Every kind of icon has a place in one of these views at least.</summary>
    static readonly string[] Panels = ["EventsPanel", "SalesPanel", "HudTopPanel", "EventsColumn"];

    /// <summary>Which kinds of icons stand here, and in what order.</summary>
    [Bound] Dictionary<string, int> _kinds;

    [Bound] Node? _iconsParent;
    [Bound] CarouselComponent? _carousel;

    /// <summary>Takes the icons that find no place in the column.</summary>
    [Bound] EventsDrawer? _drawer;

    /// <summary>Shows the first event that has a widget, instead of all icons.</summary>
    [Bound] bool _widget;

    /// <summary>The icons pop up from below, one after the other.</summary>
    [Bound] float _delayBetweenIcons = 0.08f;

    readonly List<EventIconPresenter> _presenters = [];
    Vector2? _fullScale;

    /// <summary>A lesson points at it.</summary>
    EventIconPresenter? _explained;

    /// <summary>It stands in a window, where nothing arrives and there is no room for more.</summary>
    bool _isBeside;

    public bool IsEmpty => _presenters.Count == 0;
    public bool LeavesRoomForCharacter => _presenters.TrueForAll(static icon => icon.LeavesRoomForCharacter);

    /// <summary>The first icon of that class.</summary>
    public T? GetIcon<T>() where T : class => _presenters.OfType<T>().FirstOrDefault();

    /// <summary>By the name of its view.</summary>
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

    /// <summary>Has one icon stand alone, for a tutorial that speaks of it.</summary>
    public void HideElements(string elementToStay)
    {
        foreach (var icon in _presenters) icon.Node.ActiveSelf = icon.Source.View.Contains(elementToStay, StringComparison.OrdinalIgnoreCase);
    }

    /// <summary>Shows the icons in a row with room for so many; if there are more, the drawer's handle takes the last place.</summary>
    public void ShowBeside(int places)
    {
        _isBeside = true;
        _drawer?.Beside = FindIcons().Count > places ? places - 1 : places;
        Show().Forget();
    }

    /// <summary>The name of the view that speaks for a feature here.</summary>
    protected virtual string GetView(HudIcon source) => _widget ? source.Widget : source.View;

    protected override void PrepareLinks()
    {
        EventAggregator.AddListener<HudIconsChanged>(this, _ => FollowEvents());
        if (_drawer != null) Features.Get<TutorialController>().TutorialComplete += EndExplanation;
        if (ThisPanel == UiPanel.EventsPanel) ReportIconsWithoutPlace();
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

    /// <summary>Nothing else would say why an icon does not appear.</summary>
    static void ReportIconsWithoutPlace()
    {
        var kinds = Panels.SelectMany(
            static name => SystemController.ResourceManager.GetPrefabByName<EventsIconsPanelController>(name, ResourceGroup.gui)?._kinds.Keys.ToArray() ?? [])
            .ToHashSet();
        foreach (var icon in Features.All<IHaveHudIcons>().SelectMany(static feature => feature.GetHudIcons()).Where(icon => !kinds.Contains(icon.Kind)))
            Log.Error($"The icon {icon.View} appears nowhere: no panel has a place for the kind {icon.Kind}");
    }

    /// <summary>An event may begin or end while the panel is there.</summary>
    void FollowEvents()
    {
        // Others have taken the place of a widget that was not there.
        if (_widget && IsEmpty) return;
        if (ShowStarted && UiActive()) UpdateEvents(new Sequence().WithTarget(this));
    }

    /// <param name="sequence">Lets those icons come that are not there yet.</param>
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
        // A lesson begins with the first one: several new icons are explained from the top, and those of a window are not meant.
        if (Node.Parent?.GetAbove<BaseUIController>() == null)
            foreach (var icon in added) EventAggregator.Invoke(new EventIconShown(icon.Source.View));
        FitColumn();

        int GetOrder(EventIconPresenter icon) => wanted.FindIndex(source => source.Owner == icon.Source.Owner);
    }

    /// <summary>Until it has gone, an icon takes up room.</summary>
    async Task Remove(EventIconPresenter icon)
    {
        await icon.HideIcon();
        await Wait.NextFrame();
        if (Exists) FitColumn();
    }

    /// <summary>A column that has become too long gets smaller.</summary>
    void FitColumn()
    {
        if (_carousel != null || _iconsParent is not { } column) return;
        _fullScale ??= column.Scale;
        LayoutStage.Rebuild(column);
        // A drawer below the column keeps its place.
        float height = _drawer is { Node: { ActiveSelf: true } handle } && handle.Parent == Node ? -handle.AnchoredPosition.Y : Node.Size.Y;
        column.Scale = _fullScale.Value * Math.Min(height / Math.Max(column.Size.Y * _fullScale.Value.Y, 1), 1);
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

    /// <summary>The drawer takes none of the icons that a lesson points at or to which something flies from a level.</summary>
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

    /// <summary>All icons that features want to have here now, in the order in which they stand.</summary>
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
