/*
 * Listens to the bank from Init to Dispose and takes successful and failed purchases alike. Check
 * keeps the best candidate and queues ShowOffer, which builds the richer pack and opens the
 * window. Data.AlreadyShownFirstWindow, set there, makes Check ignore whatever follows.
 */
using core;
using game.flow;
using model.config;
using model.content;
using model.events.local;
using ui.shop.sales;

namespace game.events.local;

/// <summary>Answers a purchase in the bank, also one that came to nothing, once: with the dearest pack that was tried, and more coins in it.</summary>
public sealed class UpSaleController(UpSaleModel proto) : ProductSaleControllerBase(proto)
{
    BankGoods? _tried;

    public override string StatisticsSendName => "upsale_window";

    /// <summary>It never opens without a purchase.</summary>
    public override bool CanShowWindowReminder => false;

    protected override string IconStatisticName => "upsale_icon";
    protected override Priority WindowPriority => Priority.UpSaleShow;

    UpSaleModel Model => (UpSaleModel)Proto;

    public override void Init()
    {
        base.Init();
        SystemController.BankController.SuccessPurchasing += Check;
        SystemController.BankController.FailPurchasing += Check;
    }

    public override void Dispose()
    {
        SystemController.BankController.SuccessPurchasing -= Check;
        SystemController.BankController.FailPurchasing -= Check;
        base.Dispose();
    }

    void Check(string id)
    {
        if (Data.AlreadyShownFirstWindow || OnPause() || !Model.preassignedIds.Contains(id) || SystemModel.BankModel.GetGoodsById(id) is not { } goods) return;
        // Several tries may come before the queued action runs: prices of 5, 10 and 3 leave the
        // pack at 10, and of equal prices the earlier one stays.
        if (_tried == null || goods.StatisticPrice > _tried.StatisticPrice) _tried = goods;
        ActionSystemController.AddAction(WindowPriority, ShowOffer, blockByLimit: false, canInvokeWithoutDelay: true);
    }

    void ShowOffer(object? _)
    {
        Data.AlreadyShownFirstWindow = true;
        // Not null here, because Check sets it before it queues this method.
        var offered = _tried!.Copy();
        offered.PackId += "_upsale";
        // Read before the multiplication, as the window needs the former number too: 1000 coins
        // and a multiplier of 3 put 3000 into the pack and pass on 1000 and 3. Without coins it is
        // 0.
        int coins = offered.RewardModel?.GetRewardByType(RewardType.money)?.Value ?? 0;
        offered.RewardModel?.GetRewardByType(RewardType.money)?.Value = coins * Model.rewardsMultiplier;
        // Has to follow the change of PackId, so that the item carries the id with the suffix.
        offered.RewardModel?.rewards.Add(new EventIdRewardItem { type = RewardType.event_id, eventId = Proto.Id, packId = offered.PackId });
        SystemController.ViewManager.Show<BankUpSaleWindowController, BankUpSaleWindowParameter>(Proto.MainWindow, new BankUpSaleWindowParameter(offered, coins, Model.rewardsMultiplier));
    }
}
