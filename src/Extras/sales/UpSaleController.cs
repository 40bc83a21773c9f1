/*
 * Remembers the dearest eligible pack in _tried and builds a richer offer from it. TakeUp filters
 * and collects the candidates, and ShowOffer turns the one that was kept into the pack for the
 * window. ShowOffer needs a TakeUp that returned true before it, as _tried is null until then.
 */
using core;
using events;
using model.config;
using model.content;
using model.events.local;
using popups;

namespace sales;

/// <summary>Offers the most expensive pack that the player has tried to buy again, with more coins.</summary>
[Runs(LocalEventType.UpSale)]
public sealed class UpSaleController(UpSaleModel proto) : SaleAfterPurchaseControllerBase(proto)
{
    BankGoods? _tried;

    public override string StatisticsSendName => "upsale_window";

    protected override string IconStatisticName => "upsale_icon";
    protected override Priority WindowPriority => Priority.UpSaleShow;

    UpSaleModel Model => (UpSaleModel)Proto;

    protected override bool TakeUp(string id)
    {
        if (!Model.preassignedIds.Contains(id) || SystemModel.BankModel.GetGoodsById(id) is not { } goods) return false;
        // On equal prices the earlier pack stays. The method returns true for a cheaper pack too,
        // since the id itself is eligible.
        if (_tried == null || goods.StatisticPrice > _tried.StatisticPrice) _tried = goods;
        return true;
    }

    protected override void ShowOffer()
    {
        var offered = _tried!.Copy();
        offered.PackId += "_upsale";
        // Read before the reward is multiplied, because the window gets the old amount as well:
        // 1000 coins with a multiplier of 2 give an offer of 2000. Without a money reward this is
        // 0 and nothing is multiplied.
        int coins = offered.RewardModel?.GetRewardByType(RewardType.money)?.Value ?? 0;
        offered.RewardModel?.GetRewardByType(RewardType.money)?.Value = coins * Model.rewardsMultiplier;
        offered.RewardModel?.rewards.Add(new EventIdRewardItem { type = RewardType.event_id, eventId = Proto.Id, packId = offered.PackId });
        SystemController.ViewManager.Show<BankUpSaleWindowController, BankUpSaleWindowParameter>(
            Proto.MainWindow, new BankUpSaleWindowParameter(offered, coins, Model.rewardsMultiplier));
    }
}
