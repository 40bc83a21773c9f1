/*
 * Drives one card of the hub. Init connects the buttons once, and UpdateView then shows the parts
 * that fit the status of the latest HubData. Opening with keys spends them through UnlockAction
 * and then plays OpenNewState; buying hands the old card to the hub window, and the same animation
 * is available through OpenBought. In the middle of that animation _updateHubData refreshes the
 * cards, so the steps before it see the old EventModel and the steps after it rely on the new one.
 */
using System.Numerics;
using core;
using engine.draw;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using model.config;
using model.events.hub;
using shop;
using sound;
using views;
using views.dialogs;
using views.kit.flights;
using views.kit.recipes;

namespace events.hub;

/// <summary>An event in the hub, with its description, the player's progress and a button that opens it.</summary>
public sealed class EventHubItemController : BaseViewCoreController, ITutorialWindowTarget
{
    const float LabelTime = 0.5f, LabelSize = 1.3f;

    [Bound] Label _title, _description, _buttonText;
    [Bound] Image _header, _mainImage;
    [Bound] Dictionary<HubColor, Sprite> _headers;
    [Bound] Dictionary<HubColor, TextMaterial> _letters;
    [Bound] Node _newLabel;
    [Bound] EventHubDetailsPanel _detailsPanel;
    [Bound] EventHubKeyAmountSlider _keyAmountSlider;
    [Bound] EventHubActiveState _activeState;
    [Bound] BaseEventHubItemPresenter _openState, _lockedState, _comingSoonState;
    [Bound] Button _openButton, _buyButton, _keysButton;
    [Bound] BaseFlyingObject _flyingKey;

    /// <summary>
    /// Called by OpenNewState once the old parts have faded; it is expected to reach UpdateView of
    /// this card with fresh data.
    /// </summary>
    Action _updateHubData = null!;

    /// <summary>
    /// Replaced by each UpdateView. The button handlers read it when tapped, so they act on the
    /// latest card and not on the one given to Init.
    /// </summary>
    public HubData EventModel { get; private set; } = null!;

    /// <param name="updateHubData">Updates all cards.</param>
    public void Init(HubData card, Action updateHubData)
    {
        _updateHubData = updateHubData;
        _title.Text = card.Title;
        _header.Sprite = _headers[card.Color];
        _title.Material = _letters[card.Color];
        _mainImage.Sprite = SystemController.ResourceManager.GetSpriteByName(card.Image, ResourceGroup.expansion_20_eventhub);
        // UpdateView leaves the episode icons alone; after this they change through ShowBefore or
        // UpdateEpisodes.
        _detailsPanel.CreateIcons(card);
        // Handlers are added, not replaced, so a second Init on the same card would make one tap
        // run them twice.
        _activeState.PlayButton.Clicked.Add(Play);
        _openButton.Clicked.Add(Open);
        _buyButton.Clicked.Add(() => Buy().Forget());
        _keysButton.Clicked.Add(() =>
        {
            Report("open");
            SystemController.ViewManager.Show<NotEnoughKeysWindowController, string>(Window.NotEnoughKeysWindow, null, withHide: Window.EventHubWindow);
        });
        UpdateView(card);
    }

    public void UpdateView(HubData card)
    {
        EventModel = card;
        _description.Text = card.Description;
        // Everything is hidden first, so each case below names just the parts it needs.
        foreach (var state in new[] { _keyAmountSlider, _activeState, _openState, _lockedState, _comingSoonState }) state.Hide();
        _newLabel.ActiveSelf = card.Status is HubStatus.CanBeUnlocked or HubStatus.New or HubStatus.NeedToDownloadPacks;
        switch (card.Status)
        {
            case HubStatus.NotEnoughKeys:
                // Without goods there is no price to show, so the button goes and its text is left
                // alone.
                _buyButton.Node.ActiveSelf = card.BankGoods != null;
                if (card.BankGoods is { } goods) _buttonText.Text = BankItemPresenter.GetPriceText(goods);
                _keyAmountSlider.UpdateSlider(card);
                _keyAmountSlider.Show();
                _lockedState.Show();
                break;
            case HubStatus.CanBeUnlocked:
                _keyAmountSlider.UpdateSlider(card);
                _keyAmountSlider.Show();
                _openState.Show();
                break;
            case HubStatus.AllStagesCompleted:
                _comingSoonState.Show();
                break;
            // Covers New, Active and NeedToDownloadPacks. The play button is therefore visible
            // even while packs are missing, and Play checks for them.
            default:
                _activeState.CreateRewards(card);
                _activeState.Show();
                break;
        }
    }

    /// <summary>Shows an episode that was just bought in its previous state.</summary>
    public void ShowBefore(HubData card)
    {
        // The icons are rebuilt from the older card too, so that the lock is visible again and
        // UpdateEpisodes can open it.
        _detailsPanel.CreateIcons(card);
        UpdateView(card);
    }

    /// <summary>Unlocks an episode that was bought, without flying keys.</summary>
    public Task OpenBought() => OpenNewState(isBought: true);

    public Node? GetTutorialElement(string elementName) => elementName switch
    {
        "OpenButton" => _openButton.Node,
        "PlayButton" => _activeState.PlayButton.Node,
        _ => null,
    };

    void Play()
    {
        BaseUIController.TriggerCustomEvent($"{EventModel.EventType}_Play");
        if (!IsContentThere()) return;
        Report("play");
        EventModel.PlayAction();
    }

    void Open()
    {
        // The content is checked first because UnlockAction spends the keys: if packs are missing,
        // the player is sent to the download and keeps them.
        if (!IsContentThere() || !EventModel.UnlockAction()) return;
        SoundManager.Play(AudioClipType.interface_button);
        Report("open");
        OpenNewState(isBought: false).Forget();
    }

    void Report(string action, BankGoods? goods = null) => HubEventsController.Report(EventModel, action, goods);

    /// <summary>Lets the keys fly to the button, and opens the episode.</summary>
    async Task OpenNewState(bool isBought)
    {
        var views = SystemController.ViewManager;
        BaseUIController.TriggerCustomEvent($"{EventModel.EventType}_Opened");
        // Blocks taps while the keys fly and the old parts fade, so that the episode cannot be
        // opened or bought again meanwhile.
        views.SetInputEnabled(InputSource.EventHub, false);
        try
        {
            if (!isBought) await FlyKeys(EventModel.KeysNeeded);
            // The card may be destroyed during a wait, so this is tested before its nodes are used
            // again.
            if (!Exists) return;
            // Runs alongside the next fade. Both take the same time, so awaiting one of them is
            // enough.
            _keyAmountSlider.HideAsync().Forget();
            // The card still shows its old status here: a purchase starts from too few keys, hence
            // the locked part; a payment with keys starts from the open part.
            await (isBought ? _lockedState : _openState).HideAsync();
            if (!Exists) return;
            // Has to follow the fade, because UpdateView hides the old parts at once. It also has
            // to precede UpdateEpisodes and ShowAsync, which need the new episode and its
            // presents.
            _updateHubData();
            // The label shrinks from 1.3 times its size back to the size it has now.
            if (isBought) _newLabel.TweenScale(_newLabel.Scale, LabelTime).From(_newLabel.Scale * LabelSize).WithEase(Ease.OutBack);
            _detailsPanel.UpdateEpisodes(EventModel);
            // The next button is already visible and must respond.
            views.SetInputEnabled(InputSource.EventHub, true);
            await _activeState.ShowAsync();
        }
        finally
        {
            // Also reached by the early returns and by exceptions, which would otherwise leave the
            // input blocked.
            views.SetInputEnabled(InputSource.EventHub, true);
        }
        BaseUIController.TriggerCustomEvent("OpenAnimComplete");
    }

    async Task FlyKeys(int count)
    {
        // Without the panel there is no starting point for the keys; the flight is skipped and the
        // episode opens all the same.
        if (SystemController.ViewManager.Show(UiPanel.EventKeysPanel) is not EventKeysPanel keys) return;
        var goal = _openButton.Node;
        await PaymentFlight.Fly(
            _flyingKey, Node, keys.KeyIcon.Position, goal.Position, count, () => ReadyToUseAnimations.DoBounceInSequence(goal, new Vector2(1.1f)));
    }

    /// <summary>Buys an episode. The rewards window replaces the hub, which opens again afterwards and shows the unlocked episode.</summary>
    async Task Buy()
    {
        if (EventModel.BankGoods is not { } goods || !IsContentThere()) return;
        if (!goods.IsAvailable())
        {
            ConnectionCheck.ShowNoInternet(Window.EventHubWindow, Window.EventHubWindow);
            return;
        }
        Features.Get<BankController>().ShowPurchasingPanel();
        // The reopened hub gets this card to show the episode still locked before it unlocks, and
        // the report names the episode that was bought even if EventModel has changed by then.
        var before = EventModel;
        try
        {
            bool isBought = await Features.Get<BankController>().BuyConsumable(goods,
                () => SystemController.ViewManager.Show<EventHubWindowController, HubData>(Window.EventHubWindow, before));
            if (isBought) HubEventsController.Report(before, "buy", goods);
        }
        finally
        {
            // Runs after success, refusal and exceptions alike, so the purchasing panel does not
            // stay open.
            Features.Get<BankController>().HidePurchasingPanel();
        }
    }

    /// <summary>Returns whether the content is loaded. If not, downloads it and opens the hub again.</summary>
    bool IsContentThere()
    {
        // An empty list passes, so an event without packs can be used at once.
        if (EventModel.PacksId.TrueForAll(SystemController.ExpansionController.IsPackDownloaded)) return true;
        SystemController.ViewManager.Show<AssetsLoaderPanelController, AssetsLoaderPanelControllerParams>(
            Window.AssetsLoader,
            new AssetsLoaderPanelControllerParams(
                EventModel.PacksId, static (_, _) => SystemController.ViewManager.Show(Window.EventHubWindow), BackgroundLoading: false),
            withHide: Window.EventHubWindow);
        return false;
    }
}
