using analytics;
using battlepass;
using collectibles;
using core;
using engine.tasks;
using events;
using hud;
using model.config;
using model.events.local;
using popups;
using rewards;
using shop;
using views;
using views.kit.badges;

namespace sales;

/// <summary>The base class of temporary sales with their own window.</summary>
public abstract class ProductSaleControllerBase(ProductSaleModel proto)
    : BaseLocalEventController<ProductSaleData, ProductSaleModel>(proto), INotificatorStateProvider, IHaveReminder, IHaveWindow, IOpenedByIcon
{
    /// <summary>Set until the window is queued, and again after a purchase.</summary>
    bool _needToShowWindowAgain = true;

    bool _needToComplete;

    public (NotificatorState State, int Count) PreviousNotificatorState { get; set; }

    public abstract string StatisticsSendName { get; }

    /// <summary>Whether the store's prices are known.</summary>
    public bool WindowIsReady => Data.WindowIsReady = Data.WindowIsReady || AllProductsReady;

    public bool AllProductsReady =>
        Proto.GetGoods().TrueForAll(static goods => goods.saleType != SaleType.RealCurrencyBuy || goods.bankGood?.IsAvailable() == true);
    public bool CanShowFirstWindow => CanShowWindowReminder && !Data.AlreadyShownFirstWindow;
    public virtual bool CanShowWindowReminder => !OnPause() && WindowIsReady;
    public bool AllIsPurchased => !Data.IsGoodsPurchased.Contains(false);

    protected abstract string IconStatisticName { get; }
    protected abstract Priority WindowPriority { get; }

    /// <summary>Whether the window opens again after every purchase, even the last.</summary>
    protected virtual bool AlwaysShowWindowAfterBuy => false;

    /// <summary>Whether it sells medals or cards for which the player has no more room.</summary>
    bool IsUseless => Proto.Conditions is { } needed
        && (needed.AvailableBattlePassItems >= 0 && Season.IsActive() && !Season.Track.CanGiveItem(MostMedals)
            || needed.AvailableCollectibles >= 0 && Features.Get<CollectiblesController>().AllCardsCollected());

    /// <summary>Number of medals in the largest pack that is still on sale.</summary>
    int MostMedals => Proto.GetGoods().Where((_, i) => !Data.IsGoodsPurchased.ElementAtOrDefault(i))
        .Select(static offered => offered.Reward?.GetRewardByType(RewardType.battle_pass_item)?.Value ?? 0).DefaultIfEmpty().Max();

    bool IsSoldOut => !AlwaysShowWindowAfterBuy && Proto.CompleteAfterAllGoodsIsPurchased && Data.IsGoodsPurchased.Count > 0 && AllIsPurchased;

    /// <summary>Whether a payment is in progress, after which the goods must still be delivered.</summary>
    protected static bool IsPaying => SystemController.ViewManager.IsShowing(UiPanel.PurchasingPanel);

    static BattlePassController Season => Features.Get<BattlePassController>();

    public override void Init()
    {
        base.Init();
        // The game may have been closed just before the end of the sale.
        if (Proto.CompleteOnClose && Data.AlreadyShownFirstWindow || IsSoldOut || !FindSeason())
        {
            _needToComplete = true;
            return;
        }
        Data.WindowIsReady = false;
        Data.SuccessBuy += SuccessBuyHandler;
        FindGoods();
        if (Proto.CompleteOnClose) Data.NeedToShowWindow = true;
        else Events.OfferReminderController.Register(OfferReminderPriority.SimpleSale, this);
    }

    public override void Dispose()
    {
        base.Dispose();
        Data.SuccessBuy -= SuccessBuyHandler;
        Events.OfferReminderController.UnRegister(this);
    }

    public void ReleaseReminder() => ActionSystemController.AddAction(WindowPriority, _ => TryShowSaleWindow(), canInvokeWithoutDelay: true);

    public void TryShowSaleWindow()
    {
        if (CanShowWindowReminder) OpenSaleWindow();
        Events.OfferReminderController.Release(this);
    }

    /// <summary>Opens the window. It then no longer opens automatically.</summary>
    public void OpenSaleWindow()
    {
        ShowSaleWindow();
        ActionSystemController.RemoveAction(WindowPriority);
        Data.AlreadyShownFirstWindow = true;
    }

    public void OpenByIcon()
    {
        if (!SystemController.ViewManager.CurrentSceneIsMeta) return;
        SendStatistic(IconStatisticName, "open");
        OpenSaleWindow();
    }

    /// <returns>False if the player did not pay.</returns>
    public async Task<bool> BuyForRealCurrency(BankGoods goods)
    {
        bool isBought = await Features.Get<BankController>().BuyConsumable(goods, present: PresentType.Present_4);
        Events.LocalEventsLogger.LogInfo($"{Proto.Id} buy {(isBought ? "success" : "fail")}");
        return isBought;
    }

    /// <param name="position">Index among the goods of the sale.</param>
    public virtual void MarkGoodsPurchased(int position) => Data.IsGoodsPurchased[position] = true;

    /// <summary>Offers the remaining goods again.</summary>
    public async Task AfterSuccessPurchase()
    {
        Data.NeedToShowWindow = AlwaysShowWindowAfterBuy || !AllIsPurchased;
        await SystemController.ViewManager.AsyncHide(Proto.MainWindow);
        if (Data.NeedToShowWindow) _needToShowWindowAgain = true;
        else if (Proto.CompleteAfterAllGoodsIsPurchased) Complete();
    }

    /// <param name="forever">Whether it never returns, even if it is configured to repeat.</param>
    public void Complete(bool forever = false) => CompleteEvent(forever: forever);

    public NotificatorState GetNotificatorState(out int count)
    {
        count = 0;
        return SystemController.ServerController.CheckInternet() && (ActionSystemController.HasAction(WindowPriority) || !Data.AlreadyShownFirstWindow)
            ? NotificatorState.ActivityBig
            : NotificatorState.Disabled;
    }

    /// <summary>Reports an action. Without goods, the report lists all that are on sale.</summary>
    /// <param name="pack">Their pack, or their price in coins.</param>
    public void SendStatistic(string name, string action, string? goods = null, string? pack = null, string currency = "", int price = 0) =>
        StatisticController.SendActionsEvent(
            name, action, Data.IsGoodsPurchased.Count(static isPurchased => isPurchased), (int)GetRemainingTime(),
            price, Proto.Id, goods ?? Join(static offered => offered.StatisticId),
            pack ?? Join(static offered => offered.saleType == SaleType.RealCurrencyBuy ? offered.bankGood?.PackId : null), currency);

    protected virtual void ShowSaleWindow() =>
        SystemController.ViewManager.Show<BaseUIController<string>, string>(Proto.MainWindow, Proto.Id, withHideCurrent: true);

    protected override ProductSaleData NewDataCreator(ProductSaleModel model) => new(model);

    protected override void Update()
    {
        if (IsUseless && !IsPaying) End();
        else if (Data.NeedToShowWindow && _needToShowWindowAgain && WindowIsReady)
        {
            _needToShowWindowAgain = false;
            // After a purchase, the remaining goods follow at once. The first time it is an invitation like any other.
            bool isKnown = Data.AlreadyShownFirstWindow;
            ActionSystemController.AddAction(
                isKnown ? Priority.MultipleSaleWindowAfterPurchase : WindowPriority, _ => TryShowSaleWindow(), blockByLimit: !isKnown,
                canInvokeWithoutDelay: true);
        }
        else if (_needToComplete) Complete();
    }

    protected override void TimesUp()
    {
        if (IsPaying) return;
        SendStatistic(StatisticsSendName, "times_up");
        End();
    }

    /// <summary>Ends the sale, and cancels its queued windows.</summary>
    protected void End()
    {
        StopUpdates();
        ActionSystemController.RemoveAction(WindowPriority);
        ActionSystemController.RemoveAction(Priority.MultipleSaleWindowAfterPurchase);
        Complete();
    }

    /// <summary>Finds the season for its own sale, whose window belongs to it.</summary>
    /// <returns>False if there is no season to sell.</returns>
    bool FindSeason()
    {
        if (Proto.Conditions is not { AvailableBattlePassItems: >= 0 }) return true;
        if (Season.Model is not { } season) return false;
        Proto.MainWindow = season.offerWindow;
        return true;
    }

    void FindGoods()
    {
        var goods = Proto.GetGoods();
        Data.SetGoodsCount(goods.Count);
        foreach (var offered in goods.Where(static offered => offered.packId != ""))
        {
            offered.bankGood = SystemModel.BankModel.GetGoodsByPackId(offered.packId);
            if (offered.bankGood != null) continue;
            Events.LocalEventsLogger.LogError($"cant find bankGood with packId = {offered.packId}");
            (_needToShowWindowAgain, _needToComplete) = (false, true);
        }
    }

    /// <summary>Called after a purchase, even for one from an earlier run that the store delivers now.</summary>
    void SuccessBuyHandler(string packId)
    {
        Events.LocalEventsLogger.LogInfo($"product sale buy success{Proto.Id}");
        int index = Proto.GetGoods().FindIndex(goods => goods.bankGood?.PackId == packId);
        if (index >= 0) MarkGoodsPurchased(index);
        AfterSuccessPurchase().Forget();
    }

    string Join(Func<BankGoodsData, string?> find) => string.Join(", ", Proto.GetGoods().Select(find).OfType<string>());
}
