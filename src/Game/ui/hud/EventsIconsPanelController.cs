using System.Numerics;
using core;
using engine.scene;
using engine.tweens;
using game.events;
using game.tutorial;
using model.config;
using model.events.local;
using views;

namespace ui.hud;

/// <summary>A column with the icons of running events.</summary>
public class EventsIconsPanelController : BaseUIController, ITutorialWindowTarget
{
    const float PopTime = 0.3f;

    /// <summary>Which events stand here, and in what order.</summary>
    [Bound] Dictionary<LocalEventType, int> _localEventTypes;

    [Bound] Node _iconsParent;

    /// <summary>The icons pop up from below, one after the other.</summary>
    [Bound] float _delayBetweenIcons = 0.08f;

    readonly List<EventIconPresenter> _presenters = [];

    static LocalEventsController Events => SystemController.GameController.LocalEventsController;

    /// <summary>The first icon of that class.</summary>
    public T? GetIcon<T>() where T : class => _presenters.OfType<T>().FirstOrDefault();

    /// <summary>By the name of its view.</summary>
    public EventIconPresenter? GetIcon(string id) => _presenters.Find(icon => icon.Node.Name == id);

    public void RemoveIcon(EventIconPresenter icon) => _presenters.Remove(icon);

    public Node? GetTutorialElement(string elementName) =>
        _presenters.Find(icon => icon.Node.Name.Contains(elementName, StringComparison.OrdinalIgnoreCase))?.Node;

    protected override void PrepareLinks() => Events.EventReady += ShowReady;

    protected override void OnDestroy() => Events.EventReady -= ShowReady;

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        UpdateEvents(sequence);
    }

    /// <summary>An event may begin while the panel is there.</summary>
    void ShowReady()
    {
        if (ShowStarted && UiActive()) UpdateEvents(new Sequence().WithTarget(this));
    }

    /// <param name="sequence">Lets those icons come that are not there yet.</param>
    void UpdateEvents(Sequence sequence)
    {
        var added = new List<EventIconPresenter>();
        foreach (var (type, order) in _localEventTypes)
            foreach (var record in SystemController.User.newEvents.Active)
                if (record.GetProto() is { } model && model.Type == type && !record.IsPaused() && IsReady(model) && FindTemplate(model) is { } template)
                    added.Add(template.Clone(_iconsParent, record, order, this));
        _presenters.AddRange(added);
        int place = 0;
        foreach (var icon in _presenters.OrderBy(static icon => icon.Index)) icon.Node.SiblingIndex = place++;
        foreach (var (i, icon) in added.OrderByDescending(static icon => icon.Index).Index())
        {
            sequence.Insert(i * _delayBetweenIcons, icon.Node.TweenScale(1, PopTime).From(Vector2.Zero).WithEase(Ease.OutBack));
            EventAggregator.Invoke(new EventIconShown(icon.Node.Name));
        }
    }

    /// <summary>It runs, and a tap on its icon would show something.</summary>
    static bool IsReady(BaseLocalEventModel model) => Events.GetEventControllerById(model.Id) is { } controller and not IHaveWindow { WindowIsReady: false };

    /// <summary>Null for an event whose icon is there, and for one without an icon.</summary>
    EventIconPresenter? FindTemplate(BaseLocalEventModel model) => model.IconPrefab == "" || GetIcon(model.IconPrefab) != null
        ? null
        : SystemController.ResourceManager.GetPrefabByName<EventIconPresenter>(model.IconPrefab, model.ResourceGroup);
}

/// <summary>The icons of offers, at the right edge of the world.</summary>
public sealed class SalesIconsPanelController : EventsIconsPanelController;
