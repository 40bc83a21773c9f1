using analytics;
using core;
using engine;
using engine.tasks;
using model.config;
using model.content;
using model.content.boosters;
using model.user;
using popups;
using rewards;
using server;
using services.store;
using views;

namespace shop;

/// <summary>
/// Sells goods for real money or for the game's currency. Real purchases are recorded before the store takes any money, and the goods are delivered
/// exactly once, even if the game closes in between.
/// </summary>
public sealed class BankController(IStore store) : BaseController
{
    const int DelayStep = 5, MaxTriesDelay = 60;

    readonly CustomDebug.Logger _logger = CustomDebug.RegisterLogger("bank_logger");
    readonly PurchaseController _purchases = new(store);
    readonly GoodsPrices _prices = new();

    /// <summary>Purchases from an earlier run, which are delivered when no window is open in the world.</summary>
    readonly List<StorePurchase> _restored = [];

    readonly HashSet<string> _givenTokens = [];
    CancellationTokenSource _stop = new();
    bool _inProgress;

    /// <summary>Raised with the <see cref="BankGoods.Id"/> when the player has received their purchase.</summary>
    public event Action<string>? SuccessPurchasing;

    /// <summary>Raised with the <see cref="BankGoods.Id"/> when a purchase fails or is cancelled.</summary>
    public event Action<string>? FailPurchasing;

    static UserData User => SystemController.User;
    static UserController Users => SystemController.UserController;

    /// <summary>Starts to ask the store for prices and for undelivered purchases.</summary>
    public void Init()
    {
        _stop.Cancel();
        _stop = new CancellationTokenSource();
        _restored.Clear();
        _givenTokens.Clear();
        _prices.Init();
        AskStore(_stop.Token).Forget();
    }

    /// <summary>Asks the store again, because the player says that they are online.</summary>
    public void Connect()
    {
        StatisticController.SendActionsEvent("purchase", "reConnect");
        TryAskStore().Forget();
    }

    /// <summary>
    /// Sells goods from a window, and blocks its input in the meantime. If the store cannot be reached or the price is unknown, replaces the window
    /// by a message.
    /// </summary>
    /// <param name="buy">Starts the payment.</param>
    /// <returns>False if the player did not pay.</returns>
    public async Task<bool> BuyFrom(BaseUIController window, BankGoods goods, Func<Task<bool>> buy)
    {
        if (window.LocalLock) return false;
        window.LocalLock = true;
        ShowPurchasingPanel();
        try
        {
            if (goods.IsAvailable() && await SystemController.ServerController.CheckInternetAsync()) return await buy();
            if (window.UiActive()) window.ShowNoInternet(Connect);
            return false;
        }
        finally
        {
            HidePurchasingPanel();
            if (window.UiActive()) window.LocalLock = false;
        }
    }

    /// <summary>Sells goods for real money, one purchase at a time.</summary>
    /// <param name="callback">Called when the player has seen what they received.</param>
    /// <param name="present">The present that contains the goods.</param>
    /// <returns>False if the player did not pay.</returns>
    public async Task<bool> BuyConsumable(BankGoods goods, Action? callback = null, PresentType? present = null)
    {
        _logger.LogInfo($"BuyConsumable ID {goods.Id} PackID: {goods.PackId}");
        if (_inProgress) return Fail(goods, "Can't buy");
        _inProgress = true;
        try
        {
            if (!await SystemController.StateConflictController.CanContinue()) return Fail(goods, "Can't buy");
            User.processedPurchase.Add(goods);
            await Users.SaveUserData(addDelay: false);
            // The purchase could be lost with the next error.
            if (Users.IsRefused) throw new StoreException(BillingResponseCodes.ERROR);
            Give(await _purchases.BuyProductID(goods.Id), goods, callback, RewardSource.BANK_REWARD, present);
            return true;
        }
        catch (StoreException failure)
        {
            User.processedPurchase.Remove(goods);
            Users.SaveUserData().Forget();
            if (failure.Code == BillingResponseCodes.ITEM_ALREADY_OWNED) TryAskStore().Forget();
            return Fail(goods, failure.Code.ToString());
        }
        finally
        {
            _inProgress = false;
        }
    }

    /// <summary>Takes the price, and gives the content if it is a pack of boosters. Anything else is given by the caller.</summary>
    /// <param name="delay">Seconds before the counters show the payment.</param>
    /// <returns>False if the player cannot afford it.</returns>
    public bool TryPurchaseVirtualItem(IPurchasable item, float delay)
    {
        var price = item.getPrice();
        if (!User.money.SpendMoney(price, delay)) return false;
        StatisticController.SendVirtualPurchaseEvent(item.getItemType(), item.getItemSubType(), price.Value);
        if (GetPack(item) is { } pack)
        {
            var reward = new RewardWindowParameter { RewardModel = new RewardModel { rewards = [pack] }, RewardSource = RewardSource.BANK_REWARD };
            Present(reward, new RewardStatisticData("virtual_purchase", item.getItemSubType()));
        }
        return true;
    }

    /// <param name="withHide">The window that is hidden for it.</param>
    public void Open(BankOpenParameters parameters, Window withHide)
    {
        SystemController.ViewManager.Get<HardCurrencyPanelController>(UiPanel.HardCurrencyPanel)?.PointOut();
        bool comesBack = parameters is { Callback: null, CloseAction: null };
        SystemController.ViewManager.Show<BankWindowController, BankOpenParameters>(
            Window.Bank, parameters, withHide: withHide, leadsTo: comesBack ? withHide : Window.Empty);
    }

    /// <summary>Blocks input while the store responds.</summary>
    public void ShowPurchasingPanel()
    {
        if (!ServerController.CheckInternetDisable()) SystemController.ViewManager.Show(UiPanel.PurchasingPanel);
    }

    public void HidePurchasingPanel() => SystemController.ViewManager.Hide(UiPanel.PurchasingPanel);

    async Task AskStore(CancellationToken stop)
    {
        for (int delay = DelayStep; !await TryAskStore(); delay = Math.Min(delay + DelayStep, MaxTriesDelay)) await Wait.Seconds(delay, stop);
    }

    /// <returns>True if there is nothing left to ask.</returns>
    async Task<bool> TryAskStore()
    {
        try
        {
            foreach (var purchase in await _purchases.GetPurchases()) Restore(purchase);
            if (_prices.GetNotLoadedProductsId() is { Length: > 0 } ids) _prices.SetPriceAndCurrency(await _purchases.GetProducts(ids));
            return _prices.GetNotLoadedProductsId().Length == 0;
        }
        catch (StoreException)
        {
            return false;
        }
    }

    void Restore(StorePurchase purchase)
    {
        if (_restored.Exists(known => known.PurchaseToken == purchase.PurchaseToken)) return;
        _restored.Add(purchase);
        GiveRestoredLater();
    }

    void GiveRestoredLater() =>
        ActionSystemController.AddAction(Priority.ShowRewardWindowAfterPurchase, _ => GiveRestored(), blockByLimit: false, canInvokeWithoutDelay: true);

    void GiveRestored()
    {
        var purchase = _restored[0];
        _restored.RemoveAt(0);
        if (_restored.Count > 0) GiveRestoredLater();
        // Use the goods as they were at the time of payment, if the player's state still contains them. Earlier ones were never paid for.
        if ((User.processedPurchase.FindLast(goods => goods.Id == purchase.ProductId) ?? SystemModel.BankModel.GetGoodsById(purchase.ProductId)) is not { } goods)
        {
            _logger.LogError($"The goods of {purchase.ProductId} are unknown; the store keeps the purchase");
            return;
        }
        Give(purchase, goods, null, RewardSource.RESTORE_PURCHASE);
    }

    /// <summary>Adds the goods and the token of their purchase to the player's state in the same frame, so that they are always saved together.</summary>
    /// <returns>False if the player already has them.</returns>
    bool Give(StorePurchase purchase, BankGoods goods, Action? callback, RewardSource source, PresentType? present = null)
    {
        if (!_givenTokens.Add(purchase.PurchaseToken)) return false;
        StatisticController.SendActionsEvent("purchase", "succsess", goods.Id);
        goods.Receipt = purchase.PurchaseToken;
        Present(new RewardWindowParameter
        {
            RewardModel = goods.RewardModel ?? new RewardModel(), RewardSource = source, RewardTextType = RewardTextType.GreatChoice,
            RewardsWindowVFXTypes = [], CloseCallback = callback, PresentType = present,
        }, new RewardStatisticData("purchase", goods.PackId));
        User.notConsumedTokens.Add(purchase.PurchaseToken);
        User.processedPurchase.RemoveAll(backup => backup.Id == goods.Id);
        User.statisticData.ltv += goods.StatisticPrice;
        User.statisticData.AddNewPurchase(goods, ServerController.GetServerTimeInMilliseconds().ServerTime);
        Consume(purchase.PurchaseToken).Forget();
        StatisticController.SendRealPurchaseEvent(goods, purchase);
        SuccessPurchasing.Tell(goods.Id);
        return true;
    }

    /// <summary>Replaces the open window by the rewards window.</summary>
    static void Present(RewardWindowParameter reward, RewardStatisticData statistics) => Features.Get<RewardController>().ApplyReward(
        reward, needWindow: true, statistics, withHideWindow: SystemController.ViewManager.GetCurrentWindow());

    /// <summary>Tells the store to forget a purchase, but only after the goods are saved on disk.</summary>
    async Task Consume(string token)
    {
        await Users.SaveUserData();
        if (UserController.DEPRECATE_SAVE_USER || Users.GetLastSavedState()?.Contains(token) == true) await _purchases.ConsumeByToken(token);
    }

    bool Fail(BankGoods goods, string reason)
    {
        _logger.LogInfo($"FailPurchase packId: {goods.Id}  by reason: {reason}");
        StatisticController.SendActionsEvent("purchase", "failed", goods.Id, reason);
        FailPurchasing.Tell(goods.Id);
        return false;
    }

    static RewardItem? GetPack(IPurchasable item) => item switch
    {
        StartBoosterModel booster => new StartBoosterRewardItem { type = RewardType.start_booster, boosterType = booster.type, value = booster.amountInPack },
        GamefieldBoosterModel booster => new GamefieldBoosterRewardItem { type = RewardType.booster, boosterType = booster.type, value = booster.amountInPack },
        _ => null,
    };
}
