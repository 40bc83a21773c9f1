/*
 * Runs a timed sale: it matches the offered goods with the bank, waits until they can be bought,
 * brings up the window and marks what is purchased. Init leads to the window in one of two ways,
 * through the flag that Update looks at or through the reminder controller, and both pass through
 * the action queue to TryShowSaleWindow. A purchase comes back through Data.SuccessBuy and may
 * queue the window again. Complete closes the sale, from Update, after the last purchase or when
 * time is up. Subclasses supply the window, its priority and the statistics names.
 */
using analytics;
using core;
using engine.tasks;
using game.flow;
using model.config;
using model.events.local;
using views.kit.badges;

namespace game.events.local;

/// <summary>A few goods that are on sale in a window of their own for a while.</summary>
public abstract class ProductSaleControllerBase(ProductSaleModel proto)
    : BaseLocalEventController<ProductSaleData, ProductSaleModel>(proto), INotificatorStateProvider, IHaveReminder, IHaveWindow, IOpenedByIcon
{
    /// <summary>Set until the window waits for its turn, and again after a purchase.</summary>
    bool _needToShowWindowAgain = true;

    bool _needToComplete;

    public (NotificatorState State, int Count) PreviousNotificatorState { get; set; }

    public abstract string StatisticsSendName { get; }

    /// <summary>The store has told all prices.</summary>
    public bool WindowIsReady => Data.WindowIsReady = Data.WindowIsReady || AllProductsReady;

    /// <summary>
    /// Goods for other currencies count as ready at once; one for real currency without a bank good
    /// does not, because null is not true.
    /// </summary>
    public bool AllProductsReady => Proto.GetGoods().TrueForAll(static goods => goods.saleType != SaleType.RealCurrencyBuy || goods.bankGood?.IsAvailable() == true);
    public bool CanShowFirstWindow => CanShowWindowReminder && !Data.AlreadyShownFirstWindow;
    public bool CanShowWindowReminder => !OnPause() && WindowIsReady;
    public bool AllIsPurchased => !Data.IsGoodsPurchased.Contains(false);

    protected abstract string IconStatisticName { get; }
    protected abstract Priority WindowPriority { get; }

    static LocalEventsController Events => SystemController.GameController.LocalEventsController;

    public override void Init()
    {
        base.Init();
        if (Proto.CompleteOnClose && Data.AlreadyShownFirstWindow)
        {
            // Leaves before goods are looked up or purchases are subscribed to; Update then ends
            // the sale.
            _needToComplete = true;
            return;
        }
        // Forgets the stored answer, because WindowIsReady, once true, stays true without asking
        // about the goods again.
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
        // Checked anew, since a pause may have begun while the action waited in the queue; the
        // reminder is released even if nothing opens.
        if (CanShowWindowReminder) OpenSaleWindow();
        Events.OfferReminderController.Release(this);
    }

    /// <summary>The player need not be led to the window any more.</summary>
    public void OpenSaleWindow()
    {
        ShowSaleWindow();
        // Drops a reminder that still waits, which could otherwise open the window again after the
        // player has used the icon.
        ActionSystemController.RemoveAction(WindowPriority);
        Data.AlreadyShownFirstWindow = true;
    }

    public void OpenByIcon()
    {
        if (!SystemController.ViewManager.CurrentSceneIsMeta) return;
        SendStatistic(IconStatisticName, "open");
        OpenSaleWindow();
    }

    /// <returns>False when the player did not pay.</returns>
    public async Task<bool> BuyForRealCurrency(BankGoods goods)
    {
        bool isBought = await SystemController.BankController.BuyConsumable(goods);
        Events.LocalEventsLogger.LogInfo($"{Proto.Id} buy {(isBought ? "success" : "fail")}");
        return isBought;
    }

    public void Complete() => CompleteEvent(finish: !Proto.IsRepeatable);

    public NotificatorState GetNotificatorState(out int count)
    {
        count = 0;
        return SystemController.ServerController.CheckInternet() && (ActionSystemController.HasAction(WindowPriority) || !Data.AlreadyShownFirstWindow)
            ? NotificatorState.ActivityBig
            : NotificatorState.Disabled;
    }

    /// <summary>Without goods it tells of all that are on sale.</summary>
    public void SendStatistic(string name, string action, BankGoods? goods = null) => StatisticController.SendActionsEvent(
        name, action, Data.IsGoodsPurchased.Count(static isPurchased => isPurchased), (int)GetRemainingTime(), goods?.StatisticPrice ?? 0, Proto.Id,
        goods?.Id ?? Join(GetId), goods?.PackId ?? Join(static offered => offered.saleType == SaleType.RealCurrencyBuy ? offered.bankGood?.PackId : null), goods?.Currency ?? "");

    protected abstract void ShowSaleWindow();

    protected override ProductSaleData NewDataCreator(ProductSaleModel model) => new(model);

    protected override void Update()
    {
        // The stored flag has to be read first, because reading WindowIsReady sets it; the other
        // way round the change would never be noticed.
        if (!Data.WindowIsReady && WindowIsReady) BaseEventsController.TellIconsChanged();
        if (Data.NeedToShowWindow && _needToShowWindowAgain && WindowIsReady)
        {
            // Lowered so that later updates do not queue the same window again; GoOnAfterPurchase
            // raises it.
            _needToShowWindowAgain = false;
            ActionSystemController.AddAction(Priority.MultipleSaleWindowAfterPurchase, _ => TryShowSaleWindow(), blockByLimit: false, canInvokeWithoutDelay: true);
        }
        else if (_needToComplete) Complete();
    }

    protected override void TimesUp()
    {
        base.TimesUp();
        End().Forget();
    }

    async Task End()
    {
        await SystemController.ViewManager.AsyncHide(Proto.MainWindow);
        SendStatistic(StatisticsSendName, "times_up");
        // Takes out windows that still wait, so that none opens for a sale that is over.
        ActionSystemController.RemoveAction(WindowPriority);
        ActionSystemController.RemoveAction(Priority.MultipleSaleWindowAfterPurchase);
        Complete();
    }

    void FindGoods()
    {
        var goods = Proto.GetGoods();
        // The purchase flags follow the order of the goods: SuccessBuyHandler uses an index into
        // the one list for the other.
        Data.SetGoodsCount(goods.Count);
        foreach (var offered in goods.Where(static offered => offered.packId != ""))
        {
            offered.bankGood = SystemModel.BankModel.GetGoodsByPackId(offered.packId);
            if (offered.bankGood != null) continue;
            // One missing pack ends the whole sale: with the first flag down, Update cannot queue
            // the window and goes on to Complete.
            Events.LocalEventsLogger.LogError($"cant find bankGood with packId = {offered.packId}");
            (_needToShowWindowAgain, _needToComplete) = (false, true);
        }
    }

    void SuccessBuyHandler(string packId)
    {
        Events.LocalEventsLogger.LogInfo($"product sale buy success{Proto.Id}");
        int index = Proto.GetGoods().FindIndex(goods => goods.bankGood?.PackId == packId);
        // A pack that is not among the goods gives -1 and marks nothing, yet the window is still
        // hidden afterwards.
        if (index >= 0) Data.IsGoodsPurchased[index] = true;
        GoOnAfterPurchase().Forget();
    }

    /// <summary>What is left is offered once more.</summary>
    async Task GoOnAfterPurchase()
    {
        await SystemController.ViewManager.AsyncHide(Proto.MainWindow);
        // Raises both flags that Update needs to queue the window. If all is purchased and the
        // model does not ask for completion, nothing happens here and the sale runs on.
        if (!AllIsPurchased) _needToShowWindowAgain = Data.NeedToShowWindow = true;
        else if (Proto.CompleteAfterAllGoodsIsPurchased) Complete();
    }

    /// <summary>
    /// Goods without a value are left out: a, null and b give "a, b".
    /// </summary>
    string Join(Func<BankGoodsData, string?> find) => string.Join(", ", Proto.GetGoods().Select(find).OfType<string>());

    static string? GetId(BankGoodsData goods) => goods.saleType switch
    {
        SaleType.HardCurrencyBuy => goods.hardCurrencyOffer?.Id,
        SaleType.Free => goods.freeCurrencyOffer?.Id,
        _ => goods.bankGood?.Id,
    };
}
