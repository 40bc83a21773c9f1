/*
 * Builds one card per running hub event in PrepareLinks and keeps them in a list, where _current
 * is the index of the visible one. HandleArguments needs that list filled: it can move to a bought
 * episode's card and put it back to its earlier state, which Show then plays forward once the
 * window is open. Arrows and tutorial steps both change cards through ScrollTo, which animates two
 * cards and leaves the final visibility to UpdateScrollState.
 */
using System.Numerics;
using core;
using engine.scene;
using engine.tasks;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using hud;
using model.config;
using model.events.hub;
using sound;
using tutorial;
using views;

namespace events.hub;

/// <summary>
/// The events with their own scenes, each on a card. Arrows switch between them. The argument is the previous state of an episode that was just
/// bought, which is then visibly unlocked.
/// </summary>
public sealed class EventHubWindowController : BaseUIController<HubData>, ITutorialWindowTarget, ITutorialActionWindow
{
    /// <summary>
    /// The arriving card starts before the leaving one is gone: 0.35 + 0.5 makes the slide 0.85
    /// seconds long. The arrows fade from 0.3 to 0.8, so they finish within it.
    /// </summary>
    const float SlideTime = 0.5f, ArrivalStart = 0.35f, ArrowDelay = 0.3f, ArrowTime = 0.5f;

    [Bound] Node _container;
    [Bound] Button _goLeftButton, _goRightButton;
    [Bound] EventHubItemController _eventItemPrefab;

    readonly List<EventHubItemController> _cards = [];
    int _current;

    /// <summary>
    /// State before the purchase, or null if the window was opened without one or its event has no
    /// card.
    /// </summary>
    HubData? _bought;

    static HubEventsController Hub => Features.Get<HubEventsController>();

    /// <summary>The visible card, or null.</summary>
    public HubData? ShownCard => _cards.ElementAtOrDefault(_current)?.EventModel;

    public override async Task Show()
    {
        (SystemController.ViewManager.Show(UiPanel.EventHubTopPanel) as EventHubTopPanel)?.SetOnInfoClick(ShowHelp);
        GoBackCustomButton.Open(() =>
        {
            Report("close");
            Close();
        });
        Report("show");
        await base.Show();
        // The window may have been closed during the await, so Exists is checked before the card
        // is touched.
        if (_bought != null && Exists) await _cards[_current].OpenBought();
    }

    public override Task Hide()
    {
        Report("hide");
        return base.Hide();
    }

    /// <param name="elementName">"LeftButton", "RightButton", or an element of the visible card, such as "Food_OpenButton".</param>
    public Node? GetTutorialElement(string elementName) => elementName.Split('_') switch
    {
        ["LeftButton"] => _goLeftButton.Node,
        ["RightButton"] => _goRightButton.Node,
        [var type, var part] when Find(type) is var index and >= 0 && index == _current => _cards[index].GetTutorialElement(part),
        _ => null,
    };

    /// <param name="parameter">"ScrollTo_Food" or "OpenHelpWindow".</param>
    public async Task CustomTutorialAction(string parameter)
    {
        switch (parameter.Split('_'))
        {
            // An unknown type gives -1 and the visible card gives _current. Both fall through
            // without scrolling, so the tutorial step completes at once.
            case ["ScrollTo", var type] when Find(type) is var index and >= 0 && index != _current:
                await ScrollTo(index);
                break;
            case ["OpenHelpWindow"]:
                ShowHelp();
                break;
        }
    }

    protected override void PrepareLinks()
    {
        // The index is computed at the tap, not here. ScrollTo checks no range and relies on
        // UpdateScrollState hiding the arrow at either end.
        _goLeftButton.Clicked.Add(() => ScrollTo(_current - 1).Forget());
        _goRightButton.Clicked.Add(() => ScrollTo(_current + 1).Forget());
        foreach (var card in Hub.GetHubsEvent())
        {
            var item = _eventItemPrefab.Node.Clone(_container).Require<EventHubItemController>();
            item.Init(card, UpdateHubData);
            _cards.Add(item);
        }
        // Cards come sorted by last activity, so index 0 is the latest one. With no cards both
        // arrows are hidden, as 0 > 0 and 0 < -1 are false.
        UpdateScrollState(0);
    }

    protected override void HandleArguments(HubData? argument)
    {
        // Without an argument or a matching card, the choice made in PrepareLinks stays.
        if (argument == null || _cards.FindIndex(card => card.EventModel.Id == argument.Id) is not (>= 0 and var index)) return;
        _bought = argument;
        _cards[index].ShowBefore(argument);
        UpdateScrollState(index);
    }

    int Find(string type) => _cards.FindIndex(card => card.EventModel.EventType.ToString() == type);

    void UpdateHubData()
    {
        // Matched by id, not by position: scrolling changes the last activity and so the order of
        // GetHubsEvent, while _cards keeps its order. A card whose event is no longer active would
        // throw here.
        var shown = Hub.GetHubsEvent().ToDictionary(static card => card.Id);
        foreach (var card in _cards) card.UpdateView(shown[card.EventModel.Id]);
    }

    void UpdateScrollState(int visibleCard)
    {
        _current = visibleCard;
        foreach (var (i, card) in _cards.Index()) card.Node.ActiveSelf = i == visibleCard;
        _goLeftButton.Node.ActiveSelf = visibleCard > 0;
        _goRightButton.Node.ActiveSelf = visibleCard < _cards.Count - 1;
    }

    /// <summary>Scrolls to a card, which is then shown first the next time.</summary>
    async Task ScrollTo(int index)
    {
        TriggerCustomEvent("ScrollStarted");
        SoundManager.Play(AudioClipType.interface_button);
        // _current changes only after the slide, so the statistic names the card being left.
        Report(index > _current ? "right" : "left");
        var (leaving, arriving) = (_cards[_current], _cards[index]);
        arriving.EventModel.LastActivityAction();
        LocalLock = true;
        arriving.Node.ActiveSelf = true;
        // From card 0 to card 1 the sign is -1: the old card leaves by one width to the left, and
        // the new one enters from one width to the right.
        var way = new Vector2(Node.Rect.Size.X * Math.Sign(_current - index), 0);
        var slide = new Sequence().WithTarget(this)
            .Insert(0, leaving.Node.TweenAnchored(way, SlideTime).WithEase(Ease.InQuint))
            .Insert(ArrivalStart, arriving.Node.TweenAnchored(Vector2.Zero, SlideTime).From(-way).WithEase(Ease.OutQuint));
        FadeArrow(slide, _goLeftButton, index > 0);
        FadeArrow(slide, _goRightButton, index < _cards.Count - 1);
        await Wait.Seconds(slide.Duration);
        // The window may have gone during the wait, and its cards must then be left alone.
        if (!UiActive()) return;
        UpdateScrollState(index);
        LocalLock = false;
        TriggerCustomEvent("ScrollCompleted");
    }

    /// <summary>Fades an arrow in or out. One that leads nowhere stays until the end of the slide.</summary>
    static void FadeArrow(Sequence slide, Button arrow, bool isShown)
    {
        // An arrow that is already in the wanted state needs no fade.
        if (arrow.Node.ActiveSelf == isShown) return;
        // Needed for both directions, as a fade can only be seen on an active node. A faded-out
        // arrow is deactivated by UpdateScrollState and keeps alpha 0 until a later fade brings it
        // back to 1.
        arrow.Node.ActiveSelf = true;
        var group = arrow.Node.GetOrAdd<CanvasGroup>();
        slide.Insert(ArrowDelay, group.TweenAlpha(isShown ? 1 : 0, ArrowTime).From(isShown ? 0 : 1));
    }

    void ShowHelp()
    {
        Report("how_to_play");
        HelpWindowController.Open(Window.EventHubHelpWindow, ThisWindow);
    }

    /// <summary>
    /// ShownCard is null when there are no cards. The statistic then carries zeros and empty
    /// strings.
    /// </summary>
    void Report(string action) => HubEventsController.Report(ShownCard, action);
}
