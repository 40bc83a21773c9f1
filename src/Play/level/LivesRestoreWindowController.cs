/*
 * Runs a window with three states: GetState picks one from the pool's endless time and the time to
 * its next life, and Enable applies it. PrepareLinks wires the buttons and sets the first state,
 * HandleArguments records whether a level should follow, and OnUpdate re-reads state and count, so
 * passing time alone can change the window. Buying goes through Buy, or through the shop and back
 * by BuyAfterBank, and both lead to Refill. Buy and TakeFreeLives hold LocalLock while they wait,
 * and check UiActive before they go on.
 */
using System.Globalization;
using System.Numerics;
using analytics;
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.ui.controls;
using level.kinds;
using match3.control;
using model.config;
using model.user;
using popups;
using server;
using shop;
using views;
using views.kit.bubbles;
using views.texts;

namespace level;

/// <summary>
/// Sells lives, or shows when they return. The view defines which lives. The argument says whether the player was about to play; the level then
/// starts after the purchase.
/// </summary>
public sealed partial class LivesRestoreWindowController : BaseUIController<bool>
{
    /// <summary>
    /// Regular means that a life is being counted down, Infinite that endless lives are running,
    /// and Max that neither is the case.
    /// </summary>
    enum WindowType
    {
        Regular = 0,
        Infinite = 1,
        Max = 2,
    }

    [Bound] Label _title, _livesCounter, _timerText, _nextLiveTimeCounter, _priceText, _playButtonText;
    [Bound] Button _closeButton, _buyButton, _playButton;
    [Bound] Node _infinityImage, _timerObject;

    /// <summary>Opens the lives sent by the player's clan, or the list of clans.</summary>
    [Bound] Button _freeButton;
    [Bound] Node _freeCount, _freeSpinner;
    [Bound] Label _freeCountText, _freeButtonText;

    /// <summary>Explains that free lives are waiting, but the player has no room for them.</summary>
    [Bound] TextBubblePresenter _freeTooltip;

    /// <summary>Leads to a level in the town, which uses other lives.</summary>
    [Bound] Button? _townButton;

    /// <summary>
    /// Every count, timer, price and refill here reads this pool. Free lives and the offer beside
    /// the window exist only for the default one.
    /// </summary>
    [Bound] LifeDataType _pool;
    [Bound] string _restoreTerm = "LivesRestoreWindow_RestoreLives", _fullTerm = "LivesRestoreWindow_MaximumLives",
        _timeTerm = "LivesRestoreWindow_TimeToNextLive";

    /// <summary>Whether the window only opens for players who are about to play.</summary>
    [Bound] bool _startsLevel;

    /// <summary>Name of the window in statistics; empty to send none.</summary>
    [Bound] string _statistic = "buy_lifes";

    /// <summary>Height of the clock and the price, which are hidden when lives are full.</summary>
    const float ClockRoom = 150;

    /// <summary>
    /// Zero means not measured yet; Enable fills it in before it changes the size for the first
    /// time.
    /// </summary>
    float _fullHeight;
    WindowType _windowType;
    /// <summary>
    /// True if either the argument or _startsLevel asks for it. It decides whether Refill goes on
    /// to the level and how free lives are taken, and ShowAgain passes it on when the window
    /// reopens.
    /// </summary>
    bool _forceStartMatch3;
    /// <summary>
    /// _freeLives stays 0 until the server has answered. _shownRoom is the room for which the
    /// button text was last written, so that OnUpdate can notice a change.
    /// </summary>
    int _freeLives, _shownRoom;

    static IGiveLives Clans => Features.Get<IGiveLives>();
    static AdditionalLivesData Lives => SystemController.User.additionalLives;

    /// <summary>
    /// Null if the pool has no restore price; the buy button is then hidden and Buy does nothing.
    /// </summary>
    LivesPurchaseModel? PurchaseItem => SystemController.SystemModel.LivesModel.Lives[_pool].RestoreLivesPrice;

    /// <summary>Number of lives that the player has room for.</summary>
    int Room => Math.Max(Lives.GetMaxLivesCount(_pool) - Lives.GetLifeData(_pool).Value, 0);

    /// <summary>Whether the player is where these lives are spent.</summary>
    bool LeadsToLevel => LifeController.GetLifeDataTypeByScene(SystemController.ViewManager.LastMetaScene) == _pool;

    /// <summary>
    /// If a board is found, Refill goes on to the level even when the player was not about to play,
    /// and Play skips StartPlayController.
    /// </summary>
    static GameFieldComponentController? Field => SystemController.ViewManager.GetSceneController<GameFieldComponentController>();

    public override Task Show()
    {
        Report("show");
        HardCurrencyPanelInitializer.InitHardCurrencyPanel(ThisWindow, bankCallback: ShowAgain, isFirstSibling: false, bankClose: ReturnFromBank);
        // The offer gets the same callback as the shop panel, so both can bring this window back.
        if (_pool == LifeDataType.Default) Features.Find<IOfferBeside>()?.OfferBesideLives(ThisWindow, ShowAgain);
        return base.Show();
    }

    public override Task Hide()
    {
        Report("hide");
        HideAdPanel();
        return base.Hide();
    }

    protected override void PrepareLinks()
    {
        _closeButton.Clicked.Add(Leave);
        _buyButton.Clicked.Add(() => Buy().Forget());
        _playButton.Clicked.Add(() => Play().Forget());
        _townButton?.Clicked.Add(PlayInTown);
        _playButtonText.Text = LocalizationManager.GetTranslation(LeadsToLevel ? "StartMatch3LevelWindow_Button_Play" : "LivesRestoreWindow_GoButton");
        _buyButton.Node.ActiveSelf = PurchaseItem != null;
        _priceText.Text = PurchaseItem?.price.Value.ToString(CultureInfo.InvariantCulture) ?? "";
        // Must come before the countdown starts, because ReadTime chooses its source by
        // _windowType.
        Enable(GetState());
        // The method is passed rather than a value, so the clock follows later changes of state.
        _timerText.CountDown(ReadTime);
        ShowCount();
        _freeButton.Clicked.Add(() => TakeFreeLives().Forget());
        _freeTooltip.Init(autoHide: true);
        _freeCount.ActiveSelf = _freeSpinner.ActiveSelf = false;
        // HandleArguments reads this flag to decide whether to ask for free lives, so it has to be
        // set by then.
        _freeButton.Node.ActiveSelf = _pool == LifeDataType.Default && Clans.CanGiveLives;
    }

    protected override void HandleArguments(bool forceStartMatch3)
    {
        _forceStartMatch3 = forceStartMatch3 || _startsLevel;
        if (_freeButton.Node.ActiveSelf) ShowFreeLives().Forget();
    }

    protected override void OnUpdate()
    {
        if (HideInProcess) return;
        var state = GetState();
        // When endless lives run out, the window closes instead of turning into an offer to buy.
        // Other changes of state only redraw it.
        if (_windowType == WindowType.Infinite && state != WindowType.Infinite)
        {
            Leave();
            return;
        }
        if (state != _windowType) Enable(state);
        UpdateAdPanel();
        ShowCount();
        // Empty text means that ShowFreeLivesText has not run yet, as while the server is being
        // asked, so there is nothing to refresh.
        if (_shownRoom != Room && _freeButtonText.Text != "") ShowFreeLivesText();
    }

    /// <summary>
    /// Endless time is tested first, so it wins even while a life is also being counted down.
    /// Without it, a positive time to the next life gives Regular, and 0 gives Max.
    /// </summary>
    WindowType GetState() =>
        Lives.IsEndless(_pool) ? WindowType.Infinite
        : LifeController.CalcTimeForNextLife(_pool) > 0 ? WindowType.Regular
        : WindowType.Max;

    void Enable(WindowType state)
    {
        _windowType = state;
        // Measured only once, because Node.Size may already be reduced on later calls. A height of
        // 900 becomes 750 in Max and returns to exactly 900 afterwards.
        if (_fullHeight == 0) _fullHeight = Node.Size.Y;
        Node.Size = new Vector2(Node.Size.X, state == WindowType.Max ? _fullHeight - ClockRoom : _fullHeight);
        _title.Text = state switch
        {
            WindowType.Infinite => ScriptLocalization.General_Text_Unlimited_Lives,
            WindowType.Max => LocalizationManager.GetTranslation(_fullTerm),
            _ => LocalizationManager.GetTranslation(_restoreTerm),
        };
        _livesCounter.Node.ActiveSelf = state != WindowType.Infinite;
        _infinityImage.ActiveSelf = state == WindowType.Infinite;
        _timerObject.ActiveSelf = state != WindowType.Max;
        // Buying and playing exclude each other: Regular can show only the buy button, the other
        // states only the play button.
        _buyButton.Node.ActiveSelf = state == WindowType.Regular && PurchaseItem != null;
        _playButton.Node.ActiveSelf = state != WindowType.Regular;
        _nextLiveTimeCounter.Text = state == WindowType.Infinite
            ? ScriptLocalization.LivesRestoreWindow_InfiniteLives
            : LocalizationManager.GetTranslation(_timeTerm);
    }

    void ShowCount() => _livesCounter.Text = Lives.GetLifeData(_pool).Value.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Returns null once hiding has begun. In Max the clock is hidden, so its value does not show.
    /// </summary>
    TimeLeft? ReadTime() =>
        HideInProcess ? null
        : _windowType == WindowType.Infinite ? TimeLeft.Of(Lives.GetEndlessTime(_pool))
        : TimeLeft.Clock(LifeController.CalcTimeForNextLife(_pool));

    async Task Buy()
    {
        if (HideInProcess || LocalLock || PurchaseItem is not { } refill) return;
        Report("buy");
        LocalLock = true;
        bool canContinue = await SystemController.StateConflictController.CanContinue();
        // The window may have gone during the wait. The lock is then left set, as nothing here
        // will be pressed again.
        if (!UiActive()) return;
        LocalLock = false;
        if (!canContinue) return;
        // If the purchase does not go through, the shop opens. It calls BuyAfterBank after a
        // purchase there, or ReturnFromBank when left.
        if (Features.Get<BankController>().TryPurchaseVirtualItem(refill, 0)) Refill();
        else Features.Get<BankController>().Open(new BankOpenParameters(BuyAfterBank, ReturnFromBank), ThisWindow);
    }

    /// <summary>Called after a purchase in the shop: the player can now afford the refill, unless their lives are full by now.</summary>
    void BuyAfterBank()
    {
        Report("auto_buy");
        // && binds before ||, so a refill is bought only in the Regular state. Otherwise Refill
        // runs without a charge. If the purchase is refused, the window opens again.
        if (GetState() != WindowType.Regular || PurchaseItem is { } refill && Features.Get<BankController>().TryPurchaseVirtualItem(refill, 0)) Refill();
        else ShowAgain();
    }

    async Task ShowFreeLives()
    {
        if (Clans.IsUserInClan())
        {
            _freeSpinner.ActiveSelf = true;
            // Blocked until the count is known, since TakeFreeLives works from _freeLives.
            _freeButton.Interactable = false;
            _freeLives = await ServerController.RequestController.ClansRequestController.GetLivesCount();
            if (!UiActive()) return;
            _freeSpinner.ActiveSelf = false;
            _freeCount.ActiveSelf = _freeLives > 0;
            _freeCountText.Text = _freeLives.ToString(CultureInfo.InvariantCulture);
            // With no lives waiting, the button is still useful to a player who is not about to
            // play, as it opens the list of free lives. For one about to play it would do nothing.
            _freeButton.Interactable = !_forceStartMatch3 || _freeLives > 0;
        }
        ShowFreeLivesText();
    }

    /// <summary>Updates the text, because returning lives leave less room for free ones.</summary>
    void ShowFreeLivesText()
    {
        _shownRoom = Room;
        _freeButtonText.Text = GetFreeLivesText();
    }

    /// <summary>
    /// The checks run from the most general obstacle to the most specific, and the first that
    /// applies gives the text. Only a clan member about to play, with lives waiting and room for
    /// them, sees a number: 5 waiting and room for 3 gives 3.
    /// </summary>
    string GetFreeLivesText()
    {
        if (!Clans.IsUserInClan()) return LocalizationManager.GetTranslation("clan_lives_win_out_clan");
        if (!_forceStartMatch3) return LocalizationManager.GetTranslation("clan_lives_win_title");
        if (_freeLives == 0) return LocalizationManager.GetTranslation("clan_lives_win_zero");
        if (Room == 0) return LocalizationManager.GetTranslation("clan_lives_win_max_button");
        const string heart = "<size=130%><voffset=-0.1em><sprite=\"heart\" index=0></voffset></size>";
        return $"{LocalizationManager.GetTranslation("clan_lives_win_add")} {Math.Min(_freeLives, Room)} {heart}";
    }

    /// <summary>Takes free lives. A player who was about to play takes as many as fit, and plays. Others choose whose lives they take.</summary>
    async Task TakeFreeLives()
    {
        if (HideInProcess || LocalLock) return;
        LocalLock = true;
        bool isOnline = await SystemController.ServerController.CheckInternetAsync();
        if (!UiActive()) return;
        LocalLock = false;
        if (!isOnline)
        {
            ShowNoInternet();
            return;
        }
        // Worked out after the connection check, so a life that returned meanwhile is taken into
        // account. As the button is disabled when no lives wait, 0 here normally means no room,
        // which the tooltip explains.
        int count = Math.Min(_freeLives, Room);
        if (!Clans.IsUserInClan()) Clans.FindClan(withHide: ThisWindow);
        else if (!_forceStartMatch3) SystemController.ViewManager.Show(Window.ClansFreeLivesWindow, ClosedCallbackReceiver, withHide: ThisWindow);
        else if (count == 0) _freeTooltip.Show();
        else
        {
            LocalLock = true;
            bool? areTaken = await Clans.TakeLives(count);
            if (!UiActive()) return;
            LocalLock = false;
            // There are three outcomes: true starts the level, null is shown as a missing
            // connection, and false asks the server for the count again.
            if (areTaken == true) await StartMatch3();
            else if (areTaken == null) ShowNoInternet();
            else await ShowFreeLives();
        }
    }

    void Refill()
    {
        Lives.Add(_pool, Lives.GetMaxLivesCount(_pool), RewardSource.NONE);
        Lives.GetLifeData(_pool).LastSpentLifeTimer = 0;
        // Saved after both changes above, so that the new count and the reset timer are stored
        // together.
        SystemController.UserController.SaveUserData().Forget();
        if (_forceStartMatch3 || Field != null) StartMatch3().Forget();
        else Close(isRefilled: true);
    }

    async Task Play()
    {
        // Stays disabled, so a second press cannot start the level twice.
        _playButton.Interactable = false;
        // These lives are spent in another place, so there is no level to start from here and the
        // window just closes.
        if (!LeadsToLevel)
        {
            Leave();
            return;
        }
        if (Field != null) await StartMatch3();
        else await Features.Get<StartPlayController>().TryStartMatch3();
        Close();
    }

    /// <summary>Starts the level. Without another level, returns the player to where they came from.</summary>
    async Task StartMatch3()
    {
        // Not released here, so Buy and TakeFreeLives ignore presses while the level loads.
        LocalLock = true;
        var levels = Features.Get<StartLevelController>();
        if (await levels.LoadNextLevel())
        {
            // Called only once a level has been loaded, so a failed load does not reach the
            // payment.
            LevelKind.Current.Pay();
            await levels.StartMatch3();
        }
        else Leave();
    }

    /// <summary>Goes to the town and offers its next level.</summary>
    void PlayInTown()
    {
        Report("click");
        // Queued before the scene changes. The lambda is static and captures nothing, so it does
        // not depend on this window, which is closed by the time it runs.
        ActionSystemController.AddAction(Priority.ShowStartMatch3WhenNotEnoughEventLives,
            static _ => Features.Get<StartPlayController>().TryStartMatch3().Forget(), blockByLimit: false);
        Close();
        SystemController.ViewManager.SwitchScene(ViewManager.BaseMetaScene);
    }

    void Leave()
    {
        Report("close");
        Close(isRefilled: false);
    }

    /// <summary>
    /// The receiver gets true only from Refill; each way through Leave gives false.
    /// </summary>
    void Close(bool isRefilled)
    {
        var views = SystemController.ViewManager;
        views.LeaveToOpener(ThisWindow);
        TellReceiver(isRefilled);
        views.Return();
    }

    void ShowAgain() => ShowAgain(Window.Empty);
    void ReturnFromBank() => ShowAgain(Window.Bank);

    /// <summary>
    /// Passes on the same receiver and the same intention to play, so whoever opened the window
    /// first still gets the result after a detour to the shop.
    /// </summary>
    void ShowAgain(Window withHide) =>
        SystemController.ViewManager.Show<LivesRestoreWindowController, bool>(ThisWindow, _forceStartMatch3, ClosedCallbackReceiver, withHide: withHide);

    void Report(string action)
    {
        if (_statistic != "") StatisticController.SendActionsEvent(_statistic, action);
    }
}
