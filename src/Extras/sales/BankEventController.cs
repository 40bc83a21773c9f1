/*
 * Runs a timed sale of one pack. Init listens for the purchase and looks up the goods, without
 * which the offer is not active. Load fetches the resource group from which CreateCell takes its
 * prefab. A purchase and the end of the time both lead to Complete, but only the latter is
 * reported here.
 */
using analytics;
using engine.scene;
using events;
using model.config;
using model.events.local;
using shop;

namespace sales;

/// <summary>A pack in the shop that is temporarily cheaper. Buying it ends the sale.</summary>
[Runs(LocalEventType.BankOffer)]
public sealed class BankEventController(BankEventModel proto) : BaseLocalEventController<BankEventData, BankEventModel>(proto), IBankOffer
{
    public string Entry => "SaleInBank";
    public BankOrderType Condition => BankOrderType.offerIsActive;
    /// <summary>
    /// The cell uses the goods without a check of its own, so CreateCell may be called only when
    /// they were found.
    /// </summary>
    public bool IsActive => !OnPause() && Proto.bankGood != null;

    public override void Init()
    {
        base.Init();
        Data.SuccessBuy += SuccessBuyHandler;
        Proto.bankGood = SystemModel.BankModel.GetGoodsByPackId(Proto.packId);
    }

    public override void Dispose()
    {
        base.Dispose();
        // Undoes the subscription from Init. Otherwise Data would keep a reference to this
        // controller, and a later purchase would still complete the event.
        Data.SuccessBuy -= SuccessBuyHandler;
    }

    public Task Load() => SystemController.ResourceManager.LoadGroup(Proto.ResourceGroup, CurrentSource, Proto.Id).LoadingTask;

    public BankItemPresenter CreateCell(Node parent, Action<BankGoods> buyProduct, BankOpenParameters? parameters) =>
        SystemController.ResourceManager.InstantiatePrefabByName<BankEventPresenter>(Proto.IconPrefab, Proto.ResourceGroup, parent)!.Init(this, buyProduct);

    /// <summary>
    /// Adds the remaining time, cut to a whole number, and the ids of the sale. Without goods,
    /// their ids are sent as empty text.
    /// </summary>
    public void SendStatistic(string name, string action, int value, string extra) => StatisticController.SendActionsEvent(
        name, action, value, (int)GetRemainingTime(), Proto.Id, Proto.bankGood?.Id ?? "", Proto.bankGood?.PackId ?? "", extra);

    protected override BankEventData NewDataCreator(BankEventModel model) => new(model);

    protected override void TimesUp()
    {
        StopUpdates();
        SendStatistic("bank_sale", "times_up", 0, "");
        Complete();
    }

    void SuccessBuyHandler()
    {
        Events.LocalEventsLogger.LogInfo("bank sale buy success");
        Complete();
    }

    void Complete() => CompleteEvent();
}
