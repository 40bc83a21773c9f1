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
/// Sells what is paid with real money or with the game's own. A real purchase is written down before the store takes any money, and
/// what was paid for reaches the player once, even if the game ends in between.
/// </summary>
public sealed class BankController(IStore store) : BaseController
{
    const int DelayStep = 5, MaxTriesDelay = 60;

    readonly CustomDebug.Logger _logger = CustomDebug.RegisterLogger("bank_logger");
    readonly PurchaseController _purchases = new(store);
    readonly GoodsPrices _prices = new();

    /// <summary>Paid in an earlier run; they wait for a quiet moment in the world.</summary>
    readonly List<StorePurchase> _restored = [];

    readonly HashSet<string> _givenTokens = [];
    CancellationTokenSource _stop = new();
    bool _inProgress;

    /// <summary>Raised with the <see cref="BankGoods.Id"/> when the player has received what he paid for.</summary>
    public event Action<string>? SuccessPurchasing;

    /// <summary>Raised with the <see cref="BankGoods.Id"/> of what was not bought.</summary>
    public event Action<string>? FailPurchasing;

    static UserData User => SystemController.User;
    static UserController Users => SystemController.UserController;

    /// <summary>Begins to ask the store for prices and for what it still holds for the player.</summary>
    public void Init()
    {
        _stop.Cancel();
        _stop = new CancellationTokenSource();
        _restored.Clear();
        _givenTokens.Clear();
        _prices.Init();
        AskStore(_stop.Token).Forget();
    }

    /// <summary>Asks the store once more: the player says that it can be reached again.</summary>
    public void Connect()
    {
        StatisticController.SendActionsEvent("purchase", "reConnect");
        TryAskStore().Forget();
    }

    /// <summary>
    /// Sells goods from a window, which takes no taps meanwhile. When the store cannot be reached or has not told the price, it makes room
    /// for that message.
    /// </summary>
    /// <param name="buy">Has the player pay.</param>
    /// <returns>False when he did not pay.</returns>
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

    /// <summary>Sells goods for real money, one at a time.</summary>
    /// <param name="callback">Called when the player has seen what he received.</param>
    /// <param name="present">What the goods come out of.</param>
    /// <returns>False when he did not pay.</returns>
    public async Task<bool> BuyConsumable(BankGoods goods, Action? callback = null, PresentType? present = null)
    {
        _logger.LogInfo($"BuyConsumable ID {goods.Id} PackID: {goods.PackId}");
        if (_inProgress) return Fail(goods, "Can't buy");
        _inProgress = true;
        try
        {
            if (!await SystemController.StateConflictController.CanContinue(Users.GetLastSavedState())) return Fail(goods, "Can't buy");
            User.processedPurchase.Add(goods);
            await Users.SaveUserData(sendServer: true, addDelay: false);
            // What he paid for could be lost with the next fault.
            if (Users.IsRefused) throw new StoreException(BillingResponseCodes.ERROR);
            Give(await _purchases.BuyProductID(goods.Id), goods, callback, RewardSource.BANK_REWARD, present);
            return true;
        }
        catch (StoreException failure)
        {
            User.processedPurchase.Remove(goods);
            Users.SaveUserData(sendServer: true, addDelay: true).Forget();
            if (failure.Code == BillingResponseCodes.ITEM_ALREADY_OWNED) TryAskStore().Forget();
            return Fail(goods, failure.Code.ToString());
        }
        finally
        {
            _inProgress = false;
        }
    }

    /// <summary>Takes the price and gives the boosters of a pack; anything else is for the caller to give.</summary>
    /// <param name="delay">Seconds before the counters show that the money is gone.</param>
    /// <returns>False when the player has too little.</returns>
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

    /// <summary>Sends the player to where money is sold.</summary>
    /// <param name="withHide">The window that makes room.</param>
    public void Open(BankOpenParameters parameters, Window withHide)
    {
        SystemController.ExternalController.Report(static follower => follower.OnBankOpen());
        SystemController.ViewManager.Get<HardCurrencyPanelController>(UiPanel.HardCurrencyPanel)?.PointOut();
        bool comesBack = parameters is { Callback: null, CloseAction: null };
        SystemController.ViewManager.Show<BankWindowController, BankOpenParameters>(
            Window.Bank, parameters, withHide: withHide, leadsTo: comesBack ? withHide : Window.Empty);
    }

    /// <summary>Has the player wait for the store.</summary>
    public void ShowPurchasingPanel()
    {
        if (!ServerController.CheckInternetDisable()) SystemController.ViewManager.Show(UiPanel.PurchasingPanel);
    }

    public void HidePurchasingPanel() => SystemController.ViewManager.Hide(UiPanel.PurchasingPanel);

    async Task AskStore(CancellationToken stop)
    {
        for (int delay = DelayStep; !await TryAskStore(); delay = Math.Min(delay + DelayStep, MaxTriesDelay)) await Wait.Seconds(delay, stop);
    }

    /// <returns>True when there is nothing more to ask.</returns>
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
        // As they were when the player paid, if his state still knows.
        if ((User.processedPurchase.Find(goods => goods.Id == purchase.ProductId) ?? SystemModel.BankModel.GetGoodsById(purchase.ProductId)) is not { } goods)
        {
            _logger.LogError($"Nobody knows what was bought with {purchase.ProductId}; the store keeps the purchase");
            return;
        }
        if (!Give(purchase, goods, null, RewardSource.RESTORE_PURCHASE)) return;
        if (goods.RewardModel?.GetRewardByType(RewardType.moves) is { } moves) User.restoredMovesCount = moves.Value;
    }

    /// <summary>
    /// The player's state gets the goods and the token of their purchase in one frame, so that it is saved with both or with neither.
    /// </summary>
    /// <returns>False when he has them already.</returns>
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

    /// <summary>The window of rewards takes the place of the open one.</summary>
    static void Present(RewardWindowParameter reward, RewardStatisticData statistics) => Features.Get<RewardController>().ApplyReward(
        reward, needWindow: true, statistics, withHideWindow: SystemController.ViewManager.GetCurrentWindow());

    /// <summary>The store forgets a purchase only when the player's state on the disk holds what he paid for.</summary>
    async Task Consume(string token)
    {
        await Users.SaveUserData(sendServer: true, addDelay: true);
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
