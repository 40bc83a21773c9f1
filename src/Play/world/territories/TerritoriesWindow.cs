/*
 * Builds one card per territory plus the level cap card, and turns taps into travel, a scroll or a
 * hint. PrepareLinks decides whether the player has to move on, which sets _newLocation and
 * _nextCard; the buttons, the animations and ClickCard all depend on these two. ClickCard passes
 * travel to GoTo, which either downloads the content and reopens the map, or calls ShowTerritory
 * to hide the map and load the world. LocalLock is set during scrolling, downloads and travel.
 */
using System.Globalization;
using System.Numerics;
using analytics;
using core;
using engine.scene;
using engine.tasks;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using engine.ui.layout;
using level;
using levelcap;
using model.config;
using model.content;
using model.user;
using popups;
using views;
using views.dialogs;
using views.resources;
using views.texts;
using world.organizer;

namespace world.territories;

/// <summary>The map of all territories. When the current one is finished, the player must unlock the next one here.</summary>
public sealed partial class TerritoriesWindow : BaseUIController<TerritoriesWindowParam>, ITutorialWindowTarget
{
    const float SlideWay = 150, Time = 0.25f, CardsStart = 0.1f, CardsStep = 0.05f, BottomStart = 0.3f, OpenDelay = 0.1f;

    /// <summary>
    /// Links each card to its territory; its count also gives the next card its number.
    /// </summary>
    readonly Dictionary<TerritoryCard, TerritoryModel> _territoryCards = [];

    /// <summary>The pictures that were loaded before the map opened.</summary>
    readonly List<ICachedResource> _asyncOperations = [];

    [Bound] Button _closeButton, _leftButton, _rightButton;
    [Bound] TerritoryCard _cardTemplate;
    [Bound] ScrollView _scrollRect;
    [Bound] Row _cardsParent;
    [Bound] Node _topElements, _bottomElements;

    /// <summary>Speed at which the arrows move the cards, in units per second.</summary>
    [Bound] float _distanceInSec = 2400;

    TerritoryCard _currentCard = null!;
    /// <summary>
    /// Null unless _newLocation is set; it may be the level cap card.
    /// </summary>
    TerritoryCard? _nextCard;
    Window _openAfterHide;

    /// <summary>Whether the player has finished their territory and has not seen the next one yet.</summary>
    bool _newLocation, _newLocationWithAnim;

    /// <summary>
    /// Set by the first call of ShowTerritory and not reset, so one window starts at most one
    /// journey.
    /// </summary>
    bool _showTerritoryStarted;

    static WorldModel World => SystemController.SystemModel.WorldModel;
    static ViewManager Views => SystemController.ViewManager;
    static UserData User => SystemController.User;

    Node Strip => _cardsParent.Node;
    IEnumerable<TerritoryCard> AllCards => _territoryCards.Keys.Append(_levelCap);

    /// <summary>Distance by which the cards can move to either side.</summary>
    float Room => Math.Max(0, (Strip.Size.X - _scrollRect.Node.Size.X) / 2);

    public Node? GetTutorialElement(string elementName) => elementName == "nextCard" ? _nextCard?.Node : null;

    public override async Task Show()
    {
        Report("show");
        await base.Show();
        // Raised after the base class has finished showing the window.
        if (_newLocation) EventAggregator.Invoke(new TutorialCustomStartEvent { EventName = "locationCompleted" });
    }

    public override Task Hide()
    {
        // Drops an organizer opening that is still queued, which is why ShowTerritory queues its
        // own only after hiding the map.
        ActionSystemController.RemoveAction(Priority.OrganizerOpenWindow);
        Report("hide");
        return base.Hide();
    }

    protected override void HandleArguments(TerritoriesWindowParam? argument)
    {
        if (argument == null) return;
        _openAfterHide = argument.OpenAfterHide;
        _asyncOperations.AddRange(argument.AsyncOperations);
    }

    protected override void PrepareLinks()
    {
        var state = User.worldState;
        var next = World.GetTerritoryByID(state.NextTerritoryID());
        // After the last territory there is no next one, so the level cap takes its place once its
        // start conditions are met.
        bool isRoadDone = next == null && LevelCapController.StartConditionsCompleted();
        // Needs somewhere to go and a finished current territory. In the level cap scene it stays
        // false, so the map can be closed there.
        _newLocation = (next != null || isRoadDone) && Views.CurrentScene != Scene.LevelCap && User.quests.IsTerritoryComplete(state.CurrentTerritoryID ?? "");
        foreach (var territory in World.OrderedTerritories) AddCard(territory);
        AddLevelCapCard();
        if (_newLocation)
        {
            string id = isRoadDone ? LevelCapId : next!.ID;
            _nextCard = isRoadDone ? _levelCap : FindCard(id);
            // The unlocking is animated once per destination: the ID is saved at once, so a map
            // reopened for the same destination shows the card ready to open instead.
            _newLocationWithAnim = state.LastTerritoryCardAnim != id;
            state.LastTerritoryCardAnim = id;
        }
        _currentCard = FindCard(state.CurrentTerritoryID)!;
        // CalcPos reads the card positions and the strip's width, which are right only after the
        // new cards have been laid out.
        LayoutStage.Rebuild(Strip);
        // The card to unlock comes first, then the territory requested by the opener, then the
        // current one.
        MoveStrip(CalcPos(_nextCard ?? FindCard(state.TerritoryWindowId) ?? _currentCard));
        // With a new place waiting, closing and scrolling are withheld, so that the next card is
        // the way on.
        _closeButton.Node.ActiveSelf = !_newLocation;
        (_leftButton.Node.ActiveSelf, _rightButton.Node.ActiveSelf) = (!_newLocation && Room > 0, !_newLocation && Room > 0);
        _closeButton.Clicked.Add(() =>
        {
            Report("close");
            Leave();
        });
        // The left arrow moves the strip to the right, hence the positive direction.
        _leftButton.Clicked.Add(() =>
        {
            Report("prev");
            Scroll(direction: 1);
        });
        _rightButton.Clicked.Add(() =>
        {
            Report("next");
            Scroll(direction: -1);
        });
    }

    protected override void MakeShowAnimation(Sequence sequence)
    {
        sequence.Append(Slide(_topElements, SlideWay)).Join(CanvasGroup!.TweenAlpha(1, 0.2f).From(0));
        float start = CardsStart;
        // Only cards in view take part, at 0.1, 0.15, 0.2 seconds and so on; the others keep their
        // scale. This relies on the scroll position set in PrepareLinks.
        foreach (var card in AllCards.Where(IsCardVisible))
        {
            // A next card that is about to play Open grows to normal size first; without that
            // animation it gets the selected size at once.
            bool isSelected = card.Current || card == _nextCard && !_newLocationWithAnim;
            card.ResizableElement.Scale = Vector2.Zero;
            sequence.Insert(start, card.ResizableElement.TweenScale(isSelected ? TerritoryCard.SelectedSize : 1, Time).WithEase(Ease.OutBack));
            start += CardsStep;
        }
        sequence.Insert(BottomStart, Slide(_bottomElements, -SlideWay));
        // _newLocationWithAnim is set only together with _nextCard. Open is appended, so it starts
        // 0.1 seconds after everything before it has ended.
        if (_newLocationWithAnim) sequence.AppendInterval(OpenDelay).Append(_nextCard!.Open());
        else _nextCard?.SetReadyToOpen();

        // Starts the element at an offset and brings it back to where it was laid out.
        static Tween Slide(Node element, float way) =>
            element.TweenAnchoredY(element.AnchoredPosition.Y, Time).From(element.AnchoredPosition.Y + way).WithEase(Ease.OutBack);
    }

    protected override void MakeHideAnimation(Sequence sequence)
    {
        sequence.Insert(0, _topElements.TweenBy(new Vector2(0, SlideWay), Time).WithEase(Ease.InBack))
            .Insert(0, _bottomElements.TweenBy(new Vector2(0, -SlideWay), Time).WithEase(Ease.InBack))
            .Insert(0.1, CanvasGroup!.TweenAlpha(0, 0.3f));
        float start = 0;
        // Five visible cards end at 4 * 0.05 + 0.25 = 0.45 seconds, just after the fade, which
        // ends at 0.4.
        foreach (var card in AllCards.Where(IsCardVisible))
        {
            sequence.Insert(start, card.ResizableElement.TweenScale(0, Time).WithEase(Ease.InBack));
            start += CardsStep;
        }
    }

    /// <summary>
    /// The window owns the pictures handed over in its argument; without an argument the list is
    /// empty.
    /// </summary>
    protected override void OnDestroy() => SystemController.ResourceManager.ReleaseCachedResources(_asyncOperations);

    static void Report(string action, params ReadOnlySpan<StatisticValue> values) => StatisticController.SendActionsEvent("map", action, values);

    static int FindPlace(TerritoryModel territory) => World.OrderedTerritories.ToList().IndexOf(territory);

    /// <summary>
    /// An unknown ID yields the default pair, whose key is null.
    /// </summary>
    TerritoryCard? FindCard(string? territoryId) => _territoryCards.FirstOrDefault(entry => entry.Value.ID == territoryId).Key;

    void AddCard(TerritoryModel territory)
    {
        // In the level cap scene every territory counts as completed, whatever the saved progress
        // says.
        var status = Views.CurrentScene == Scene.LevelCap ? CardStatus.Completed : Features.Get<TerritoriesController>().GetCardStatus(territory.ID);
        var card = _cardTemplate.Node.Clone(Strip).Require<TerritoryCard>();
        card.Init(Features.Get<TerritoriesController>().GetTerritoryPreviewSprite(territory.ID), SystemController.LocaleController.GetTranslation(territory.MapLocale),
            _territoryCards.Count + 1, status,
                (User.quests.GetTerritoryCompleted(territory.ID), User.quests.GetTerritoryLength(territory.ID)), clicked => ClickCard(clicked, status));
        _territoryCards.Add(card, territory);
    }

    /// <summary>Returns the scroll position that shows the card in the middle, or as close to it as possible.</summary>
    float CalcPos(TerritoryCard card) => Math.Clamp(-card.Node.LocalPosition.X, -Room, Room);

    void MoveStrip(float x) => Strip.AnchoredPosition = Strip.AnchoredPosition with { X = x };

    /// <summary>
    /// Compares the distance of the centres with half of both widths: a view of 1000 and a card of
    /// 200 overlap below 600. A card that only touches the edge does not count.
    /// </summary>
    bool IsCardVisible(TerritoryCard card) =>
        MathF.Abs(Strip.AnchoredPosition.X + card.Node.LocalPosition.X) < (_scrollRect.Node.Size.X + card.Node.Size.X) / 2;

    /// <summary>Scrolls to the current territory if it is in this direction, or else to the end.</summary>
    void Scroll(int direction)
    {
        float current = CalcPos(_currentCard);
        // With the strip at -100, the current card at 200 and Room 600, direction 1 goes to 200
        // first, as 300 > 0.5. The next tap finds a difference of 0 and goes on to 600. The margin
        // keeps rounding from stopping it at the same card again.
        ScrollTo((current - Strip.AnchoredPosition.X) * direction > 0.5f ? current : Room * direction);
    }

    /// <summary>Scrolls back to the only card with which the player can continue.</summary>
    void ShowWayOn() => ScrollTo(CalcPos(_nextCard!));

    void ScrollTo(float x)
    {
        float way = MathF.Abs(x - Strip.AnchoredPosition.X);
        // Returns before locking, so a tap at the end of the way causes neither a tween nor a
        // lock.
        if (way < 1) return;
        LocalLock = true;
        // The time follows from the distance: 1200 units at 2400 per second take half a second.
        // Input stays locked until then.
        Strip.TweenAnchoredX(x, way / _distanceInSec).OnComplete(() => LocalLock = false);
    }

    void Leave()
    {
        // The window to return to is shown before this one closes; with Window.Empty the map just
        // closes.
        if (_openAfterHide != Window.Empty) Views.Show(_openAfterHide);
        Close();
    }

    void ClickCard(TerritoryCard card, CardStatus status)
    {
        var territory = _territoryCards[card];
        bool isShown = territory.ID == Features.Get<TerritoriesController>().CurrentShowingTerritory, isLocked = status == CardStatus.Locked;
        Report("location_click", isLocked || isShown ? 0 : 1, FindPlace(territory), territory.ID);
        // Checked before the lock, because the next territory can still have the status Locked
        // until ShowTerritory makes it the current one.
        if (_newLocation)
        {
            if (card == _nextCard) GoTo(territory);
            else ShowWayOn();
        }
        else if (Views.CurrentScene == Scene.LevelCap || !isLocked && !isShown) GoTo(territory);
        else if (isShown) Leave();
        else
        {
            card.ShakeLock();
            card.ShowLockedCardTooltip(GetLockedText(territory));
        }
    }

    /// <summary>Returns the number of stars needed for all tasks before the territory.</summary>
    static string GetLockedText(TerritoryModel territory)
    {
        int from = FindPlace(World.GetTerritoryByID(User.worldState.CurrentTerritoryID)!), to = FindPlace(territory);
        // The range includes the current territory and excludes the tapped one: from place 2 to 4
        // it adds up places 2 and 3. If their open tasks cost 7 stars, a player with 5 gets the
        // text for 2 missing, with 6 the singular one, and with 7 or more the text for enough
        // stars.
        int need = World.OrderedTerritories.Take(
            from..to).Sum(static passed => QuestsOrganizerController.GetQuestsSum(User.quests.GetUncompletedQuests(passed.ID))) - User.stars.GetValue();
        return need switch
        {
            >= 2 => string.Format(CultureInfo.InvariantCulture, ScriptLocalization.map_location_locked_insufficient, need),
            1 => TextTagsSetter.GetFormattedMaterialText(
                ScriptLocalization.map_location_locked_insufficient_singular, MaterialNames.MaterialGoldGradientShadow),
            _ => ScriptLocalization.map_location_locked_sufficient,
        };
    }

    /// <summary>Goes to the territory, after a download if necessary.</summary>
    void GoTo(TerritoryModel territory)
    {
        if (SystemController.ExpansionController.IsPackDownloaded(territory.ResourceGroup))
        {
            ShowTerritory(territory).Forget();
            return;
        }
        LocalLock = true;
        // Saved so that TerritoriesController can offer the map later, should the content arrive
        // while this window is gone.
        if (_newLocation) Features.Get<TerritoriesController>().SetWaitingNextLoc(territory.ID);
        // An empty ID makes the controller use the current territory; the reopened map then
        // scrolls to the next card anyway.
        string shownFirst = _newLocation ? "" : territory.ID;
        Views.Show<AssetsLoaderPanelController, AssetsLoaderPanelControllerParams>(
            Window.AssetsLoader, new AssetsLoaderPanelControllerParams([territory.ResourceGroup], (_, isThere) =>
            {
                // Only reopens the map; the player taps the card again to travel. Without the
                // content nothing is opened here.
                if (isThere) Features.Get<TerritoriesController>().OpenTerritoriesWindow(customTerritoryId: shownFirst);
            }, BackgroundLoading: false), withHide: ThisWindow);
    }

    async Task ShowTerritory(TerritoryModel territory)
    {
        if (_showTerritoryStarted) return;
        _showTerritoryStarted = LocalLock = true;
        bool isFromWorld = Views.CurrentScene == Scene.World;
        // Only unlocking advances the saved progress. A visit to another territory changes just
        // CurrentShowingTerritory.
        if (_newLocation)
        {
            User.worldState.SetCurrentTerritory(territory.ID);
            Features.Get<TerritoriesController>().ClearWaitingNextLoc();
        }
        // Must be set before the scene loads, because the world and the loading screen's place on
        // the map are taken from it.
        Features.Get<TerritoriesController>().CurrentShowingTerritory = territory.ID;
        Features.Get<QuestController>().SetQuestInProcessLock(true);
        try
        {
            // Coming from the world, panels are kept off while the map hides, and allowed again
            // before the scene loads.
            Views.ShowPanels = !isFromWorld;
            await Views.AsyncHide(ThisWindow);
            Views.ShowPanels = true;
            await (isFromWorld ? Views.ReloadScene() : Views.SwitchSceneAsync(Scene.World));
        }
        finally
        {
            // Releases the lock even if hiding or loading fails.
            Features.Get<QuestController>().SetQuestInProcessLock(false);
        }
        // The organizer opens by itself only in a newly unlocked place that was reached from the
        // world scene.
        if (!_newLocation || !isFromWorld) return;
        // Removes an entry that is already queued, so that the organizer is not opened twice.
        ActionSystemController.RemoveAction(Priority.OrganizerOpenWindow);
        ActionSystemController.AddAction(Priority.OrganizerOpenWindow, ShowOrganizerWindow, blockByLimit: false);
    }

    /// <summary>Shows the first tasks of the new place, or the next level that gives a star if the player cannot afford any.</summary>
    static void ShowOrganizerWindow(object? argument)
    {
        if (Features.Get<QuestController>().CanCompleteAny) Views.Show(Window.QuestsOrganizerWindow);
        else Features.Get<StartPlayController>().TryStartUsualLevel().Forget();
    }
}
